/*
 * Serves two directories, merchants under `api/ch` and suppliers under `api/zx`, which share
 * offers, favourites and the joining of offers. Lists filter the stored rows, page them and shape
 * them for display; detail handlers add the shop's offers and whether the user keeps it. Joining
 * an offer creates a participation, and for merchants that participation is what later permits one
 * evaluation. Request fields often carry other names than the stored ones, so the filters
 * translate between them.
 */
import { IndustryId } from '@/api/types'
import { dateText } from '@/utils/dates'
import { contract } from '../contract'
import { ids, number, refuse, text, type Fields, type Handler, type Handlers } from '../endpoint'
import { favouriteOf } from '../favourites'
import { evaluations, evaluationsOf, join, joined, offerIn, offersOf, participations } from '../merchants/offers'
import { brands, merchants, merchantTags, merchantTrades, promises, suppliers, supplyTrades } from '../merchants/shops'
import { merchantRow, supplierRow } from '../merchants/shown'
import { days, demand, inRegion, matching, now, paged, search } from '../records'
import { picture, type PictureKind } from '../pictures'

const merchantFields = 'id name images p_number price industry tag_m address'
const supplierFields = 'id images select_type title type activity mobile'
const shopFields = 'id images mobile position company_profile main_services cang_status'
const offerKeys = 'list_id activity_list_id'
const offerFields = 'images info x_price y_price activity_status cang_status'
const evaluationFields = 'avatar user { nickname } evaluate_time evaluate_star_level evaluate_content evaluate_img'

/**
 * Ids are positions plus one, so reordering the names changes the ids that clients receive. The
 * first name gets id 1.
 */
const named = (names: readonly string[], gives = 'name'): Handler =>
  contract({ gives }, () => names.map((name, at) => ({ id: at + 1, name })))
/**
 * Takes the same arguments as `favouriteOf` and turns its result into the 1 or 0 that replies
 * carry as `cang_status`.
 */
const kept = (...record: Parameters<typeof favouriteOf>): number => (favouriteOf(...record) ? 1 : 0)
const banner = (kind: PictureKind): Handler => contract({ gives: 'images' }, () => [{ images: [picture(kind, 0), picture(kind, 1)] }])

/** Parts of the day, by an hour that lies in them. */
const partsOfDay: Record<string, string> = { 早餐时段: '08:00', 午市: '12:30', 晚市: '19:00', 宵夜: '23:00' }

/**
 * An empty wish matches everything. Otherwise one hit among the comma-separated names is enough: a
 * wish for "a,b" matches a shop that has only b.
 */
const isOneOf = (wanted: unknown, names: readonly string[]): boolean =>
  !text(wanted) ||
  text(wanted)
    .split(',')
    .some((name) => names.includes(name))

function foundMerchants(fields: Fields) {
  // Each known part of the day becomes one sample hour, and unknown names drop out. 午市,晚市 gives
  // 12:30 and 19:00; if nothing remains, the time filter lets every merchant through.
  const hours = text(fields.time)
    .split(',')
    .flatMap((name) => partsOfDay[name] ?? [])
  const rows = matching(inRegion(merchants.rows, fields.city), { trade: fields.industry }, ['trade'])
  // Times are compared as text, which works because hours and minutes are written with two digits.
  // Opening counts as open and closing does not: a merchant open from 10:00 to 14:00 matches 12:30
  // but not 19:00, and one match among the sample hours is enough.
  return search(rows, fields.name, ['name', 'address'])
    .filter(({ tags }) => isOneOf(fields.tag_m, tags))
    .filter(({ time_a, time_b }) => !hours.length || hours.some((hour) => hour >= text(time_a) && hour < text(time_b)))
}

/** Suppliers are asked for by the bare name of a district, a city or a province. */
const foundSuppliers = (fields: Fields) =>
  search(
    matching(suppliers.rows, { trade: fields.type, brand: fields.brand, promise: fields.activity }, ['trade', 'brand', 'promise']),
    fields.title,
    ['name', 'trade', 'address'],
  ).filter(({ region }) => !text(fields.city) || region.split('/').includes(text(fields.city)))

/** The two directories of merchants, with what people join there and say of it. */
export const endpoints: Handlers = {
  'api/ch/eatIndustry': named(merchantTrades),
  'api/ch/eatTag': named(merchantTags),
  'api/ch/eatTime': named(Object.keys(partsOfDay)),
  'api/ch/banner': banner('market'),
  'api/ch/eatMobile': contract({ reads: 'region' }, () => '020-84001122'),
  'api/ch/eatList': contract(
    {
      reads: 'page city industry tag_m time name',
      gives: `total data { ${merchantFields} can_number select_type activity_list { id h_name x_price y_price } }`,
    },
    (fields) => paged(foundMerchants(fields), fields, merchantRow),
  ),
  'api/ch/eatDetail': contract(
    {
      reads: 'id',
      gives: `${shopFields} name p_number price time_a time_b activity_list { id images h_name info x_price y_price } recommend_list { ${merchantFields} } evaluate { total data { ${evaluationFields} } }`,
    },
    ({ id }, { user }) => {
      const merchant = merchants.find(id)
      if (!merchant) return null
      // Neighbours share the exact region string and leave out the merchant itself. The reply
      // takes the first three in stored order.
      const near = merchants.rows.filter((row) => row.region === merchant.region && row.id !== merchant.id && row.select_type === 1)
      // Later entries win: `merchantRow` replaces raw fields of the same name, and the named
      // fields below replace both. Offers give up `name` for `h_name`, the key the contract
      // promises, and the evaluations are limited to a first page of 5.
      return {
        ...merchant,
        ...merchantRow(merchant),
        activity_list: offersOf('merchants', merchant).map(({ name, ...offer }) => ({ ...offer, h_name: name })),
        cang_status: kept(user, IndustryId.merchants, id),
        recommend_list: near.slice(0, 3).map(merchantRow),
        evaluate: paged(evaluationsOf(merchant), { pageNum: 5 }),
      }
    },
  ),
  'api/ch/eatMobileAdd': contract({ reads: 'id' }, ({ id }) => void merchants.get(id)),
  /** Goes by the id of its merchant, because that is what users keep. */
  'api/ch/eatDetailH': contract({ reads: offerKeys, gives: `${offerFields} id h_name time_a time_b` }, (fields, { user }) => {
    const { shop, offer } = offerIn('merchants', fields)
    // The opening hours belong to the merchant and not to the offer, so its row is fetched as
    // well.
    const { time_a, time_b } = merchants.get(shop.id)
    // The offer brings an id of its own, so the merchant's id must follow the spread to replace
    // it. Moved above the spread, it would be lost.
    return {
      ...offer,
      id: shop.id,
      h_name: offer.name,
      time_a,
      time_b,
      activity_status: joined(user, offer) ? 1 : 0,
      cang_status: kept(user, IndustryId.merchants, shop.id),
    }
  }),
  'api/ch/eatOrder': contract({ reads: offerKeys }, (fields, { who }) => join('merchants', fields, who())),
  'api/ch/my_participation_record': contract(
    {
      reads: 'keyword page pageNum',
      gives: 'current_page last_page data { id eat { name } huodong { h_name x_price } createtime evaluate_status }',
    },
    (fields, { who }) => {
      // Participations of both directories lie in one store, so the line is checked besides the
      // user.
      const own = participations.rows.filter(({ uid, line }) => uid === who().id && line === 'merchants')
      return paged(
        own.map(({ id, shop, offer, createtime, evaluated }) => ({
          id,
          eat: { name: shop.name },
          huodong: { h_name: offer.name, x_price: offer.x_price },
          createtime,
          evaluate_status: evaluated ? 2 : 1,
        })),
        fields,
      )
    },
  ),
  'api/ch/add_evaluate': contract({ reads: 'order_id evaluate_star_level evaluate_content evaluate_img' }, (fields, { who }) => {
    // The id is renamed so that it can't be confused with the id of the order or the merchant.
    const { id: uid, avatar, nickname } = who()
    const participation = participations.get(fields.order_id)
    // Ownership is checked before anything else about the participation is revealed or changed,
    // and the next check limits each participation to one evaluation.
    if (participation.uid !== uid) refuse('只能评价自己参与的活动')
    if (participation.evaluated) refuse('您已评价过该活动')
    demand(fields, { evaluate_star_level: '请选择星级', evaluate_content: '请输入详细评价', evaluate_img: '请至少上传一张图片' })
    // Set only after every check has passed, so a request that lacks stars, text or a picture can
    // be sent again.
    participation.evaluated = true
    // Avatar and nickname are stored with the evaluation, so it keeps showing them as they were
    // when it was written.
    evaluations.add({
      merchant: participation.shop.id,
      avatar,
      user: { nickname },
      evaluate_time: now(),
      evaluate_star_level: number(fields.evaluate_star_level),
      evaluate_content: text(fields.evaluate_content),
      evaluate_img: text(fields.evaluate_img),
    })
  }),
  'api/ch/get_evaluate': contract(
    { reads: 'keyword list_id page pageNum', gives: `current_page last_page data { ${evaluationFields} }` },
    (fields) => paged(evaluationsOf(merchants.get(fields.list_id)), fields),
  ),

  'api/zx/renovationType': named(supplyTrades, 'id name'),
  'api/zx/renovationBrand': named(brands, 'id name'),
  'api/zx/renovationAc': named(promises, 'id name'),
  'api/zx/banner': banner('materials'),
  'api/zx/renovationMobile': () => '020-84003344',
  'api/zx/renovationList': contract(
    { reads: 'page pageNum title city type brand activity', gives: `total data { ${supplierFields} }` },
    (fields) => paged(foundSuppliers(fields), fields, supplierRow),
  ),
  'api/zx/renovationListWx': contract({ reads: 'ids', gives: `data { ${supplierFields} }` }, (fields) => ({
    data: ids(fields.ids)
      .flatMap((id) => suppliers.find(id) ?? [])
      .map(supplierRow),
  })),
  'api/zx/renovationDetail': contract(
    { reads: 'id', gives: `${shopFields} title address activity_list { id a_title a_images info x_price y_price }` },
    ({ id }, { user }) => {
      const supplier = suppliers.find(id)
      if (!supplier) return null
      // Works like the merchant detail, but here an offer's name and images go out as `a_title`
      // and `a_images`.
      return {
        ...supplier,
        ...supplierRow(supplier),
        activity_list: offersOf('suppliers', supplier).map(({ name, images, ...offer }) => ({ ...offer, a_title: name, a_images: images })),
        cang_status: kept(user, IndustryId.renovation, id),
      }
    },
  ),
  'api/zx/renovationMobileAdd': contract({ reads: 'id' }, ({ id }) => void suppliers.get(id)),
  'api/zx/renovationDetailH': contract(
    { reads: offerKeys, gives: `${offerFields} title start_time end_time mobile` },
    (fields, { user }) => {
      const { shop, offer } = offerIn('suppliers', fields)
      // The dates are worked out from the current time on each request, so the offer always
      // appears to have begun 20 days ago and to end in 70.
      return {
        ...offer,
        title: offer.name,
        mobile: shop.mobile,
        start_time: dateText(now() - days(20)),
        end_time: dateText(now() + days(70)),
        activity_status: joined(user, offer) ? 1 : 0,
        cang_status: kept(user, IndustryId.renovation, shop.id),
      }
    },
  ),
  'api/zx/renovationOrder': contract({ reads: offerKeys }, (fields, { who }) => join('suppliers', fields, who())),
}

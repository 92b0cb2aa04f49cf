import { number, refuse, text, type Fields, type Handler, type Handlers } from '../endpoint'
import { nameOf, propertyTypes, rentUnits } from '../house/dictionaries'
import { listings, shownListing, type Listing } from '../house/listings'
import { communities, districts, roads } from '../house/places'
import { displays, own, publish, tops } from '../house/publications'
import { demand, inRegion, matching, now, paged, search } from '../records'
import { users } from '../users'

/** Owners put their own listings on the market. */
const asked = {
  house_type_id: '请选择房屋类型',
  region: '请选择区域',
  floorage: '请输入面积',
  contact_name: '请输入联系人姓名',
  contact_phone: '请输入联系人手机号',
  describe: '请输入描述',
  images: '请上传图片',
}
const askedByType: Record<number, Record<string, string>> = {
  1: { price: '请输入售价' },
  2: { rent: '请输入租金', rent_unit: '请选择租金单位' },
}
const amounts = ['floorage', 'price', 'rent', 'wide', 'deep', 'high']
/** What only the service itself says of a listing. */
const settled = [
  'id',
  'house_id',
  'type',
  'uid',
  'status',
  'reject',
  'order_no',
  'publish_type',
  'createtime',
  'weigh',
  'select_label',
  'contacts',
]

function said(fields: Fields, type: number) {
  demand(fields, { ...asked, ...askedByType[type] })
  if (!propertyTypes.some(({ id }) => id === number(fields.house_type_id))) refuse('房屋类型不存在')
  if (amounts.some((name) => Number.isNaN(Number(fields[name] || 0)))) refuse('面积和价格必须是数字')
  if (number(fields.is_entrust) === 1 && !fields.entrust_store_id) refuse('请选择委托公司')
  const { region, images, house_type_id } = fields
  const own = Object.fromEntries(Object.entries(fields).filter(([name]) => !settled.includes(name)))
  return { ...own, region: text(region), images: text(images), house_type_id: number(house_type_id) }
}

const add =
  (type: number): Handler =>
  (fields, { who }) => {
    const owner = who()
    const listing = {
      ...said(fields, type),
      type,
      uid: owner.id,
      status: 1,
      publish_type: 2,
      createtime: now(),
      weigh: 0,
      select_label: 0,
      contacts: [],
    }
    return publish(listings.add(listing), owner)
  }

// The sample owner has publications in every state.
const sampleOwner = users.get(1)
const states: ((listing: Listing) => unknown)[] = [
  (listing) => (listing.status = 3),
  (listing) => (listing.status = 4),
  (listing) => Object.assign(listing, { status: 2, reject: '图片不清晰，请重新上传' }),
  (listing) => (listing.status = 1),
  (listing) => (listing.is_entrust = 1),
  (listing) => publish(Object.assign(listing, { show_buy_id: 2 }), sampleOwner),
]
const samples = listings.rows.filter(({ uid, type }) => uid === sampleOwner.id && type <= 2)
for (const [at, listing] of samples.entries()) {
  states[at % states.length]!(listing)
  listing.contacts = ['13600010002', '13700030004'].slice(0, at % 3).map((phone) => ({ phone, createtime: now() }))
}

export const endpoints: Handlers = {
  'api/index/tem_hide': () => ({ show_top: true }),
  'api/fwfw/get_publish_config': ({ type }) => (number(type) === 2 ? tops : displays),
  'api/fwfwagent/visitorUnits': () => rentUnits,
  'api/fwfw/get_house_open_region_road': ({ now_region }) =>
    inRegion(districts, now_region).map((district) => ({
      region: district.region,
      children: roads.filter((road) => road.district === district).map(({ id, name }) => ({ id, name })),
    })),
  'api/fwfw/road_get_all_rq': ({ road_id }) =>
    communities
      .filter(({ road }) => road.id === number(road_id))
      .map(({ id, name, road, years, position }) => ({
        id,
        name,
        road_id: road.id,
        road_name: road.name,
        years,
        position: position.join(','),
      })),

  'api/fwfw/add_selling_house': add(1),
  'api/fwfw/add_rent_house': add(2),
  'api/fwfw/user_edit_house': ({ house_id, ...fields }, { who }) => {
    const listing = own(house_id, who())
    Object.assign(listing, said({ ...listing, ...fields }, listing.type))
    if (listing.status === 2) listing.status = 1
    return [0, 4].includes(listing.status) ? publish(listing, who()) : null
  },
  'api/fwfw/get_house_detail': ({ id }, { who }) => {
    const { describe, furniture_appliances, ...listing } = own(id, who())
    return {
      ...shownListing(listing as Listing),
      detail: { describe, furniture_appliances, furniture_appliances_name: nameOf(furniture_appliances) },
    }
  },

  'api/fwfw/get_my_house_list': (fields, { who }) => {
    const { id } = who()
    const entrusted = number(fields.status) === 5
    const rows = matching(
      listings.rows.filter(({ uid }) => uid === id),
      entrusted ? { type: fields.type, is_entrust: 1 } : fields,
      ['type', 'status', 'is_entrust'],
    )
    const left = fields.status === undefined || entrusted ? rows : rows.filter(({ is_entrust }) => number(is_entrust) !== 1)
    return paged(search(left, fields.keyword, ['rq_name', 'title']).map(shownListing), fields)
  },
  'api/fwfw/user_set_status': ({ house_id, status }, { who }) => {
    const listing = own(house_id, who())
    if (number(status) !== 4 || listing.status !== 3) refuse('当前状态不能下架')
    listing.status = 4
  },
  'api/fwfw/user_del_house': ({ house_id }, { who }) => listings.remove(own(house_id, who()).id),
  'api/fwfw/get_house_phone_show': (fields, { who }) => paged(own(fields.house_id, who()).contacts, fields),
}

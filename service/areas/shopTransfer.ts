/*
 * Handles shops offered for transfer, which live in the shared `listings` beside houses and are
 * told apart by their type. Visitors search the ones with status 3 and open their details; owners
 * add, edit, withdraw and delete their own. Input passes through `checked`, which keeps only the
 * names in `said`, and `publish` then takes over the question of payment. Owner endpoints fetch a
 * row through `own` before they change it. As with houses, the status decides which steps are
 * open.
 */
import { IndustryId } from '@/api/types'
import { contract, pageOf } from '../contract'
import { number, refuse, text, type Fields, type Handlers } from '../endpoint'
import { favouriteOf } from '../favourites'
import { listings, type Listing } from '../house/listings'
import { own, publish } from '../house/publications'
import { shopTransfer, shownTransfer, transfers } from '../house/shopTransfers'
import { demand, inRegion, matching, now, paged, search } from '../records'
import { users } from '../users'

const asked = {
  title: '请填写标题',
  transfer_type: '请选择店铺类型',
  transfer_industry: '请选择行业',
  rent: '请填写租金',
  floorage: '请填写面积',
  region: '请选择店铺位置',
  contact_name: '请填写姓名',
  contact_phone: '请填写手机号',
}

/** What an owner may say of a shop. Everything else of the record is the service's. */
const said =
  `title transfer_type transfer_industry rent rent_unit pay_type floorage transfer_fee transfer_state region address position images
  indoor_images contact_name contact_phone transfer_additional transfer_highlights is_entrust entrust_store_id entrust_broker_id show_buy_id top_buy_id`.split(
    /\s+/,
  )

/**
 * Every name in `said` is written, even if it wasn't sent, so an edit must carry the whole form or
 * it overwrites stored values. Values become text, which is why `is_entrust` is compared with '1'
 * elsewhere in this module.
 */
function checked(fields: Fields): Fields {
  demand(fields, asked)
  if (number(fields.is_entrust) === 1 && !fields.entrust_store_id) refuse('请选择委托公司')
  return Object.fromEntries(said.map((name) => [name, text(fields[name])]))
}

/** The tabs of an owner's list, by their codes. */
const tabs: Record<number, (row: Listing) => boolean> = { 6: (row) => row.is_entrust === '1', 5: (row) => row.status === 0 }
/**
 * A code without an entry in `tabs` is taken as a stored status, and entrusted shops are left out
 * because they have tab 6. Code 3 thus lists shops with status 3 that the owner handles alone.
 */
const inTab = (code: number) => tabs[code] ?? ((row: Listing) => row.status === code && row.is_entrust !== '1')

/** `pay_type` is the business that was paid for, not the shop's terms of payment. */
const payment = ({ order_no, show_buy_id }: Listing) => ({ order_no: order_no ?? '', show_mode_id: show_buy_id ?? '', pay_type: 2 })

/**
 * Any direction other than "desc" sorts by rising rent. `toSorted` returns a copy, and without a
 * direction the incoming order by weight stays.
 */
const order = (rows: Listing[], direction: unknown): Listing[] =>
  direction ? rows.toSorted((a, b) => (direction === 'desc' ? -1 : 1) * (number(a.rent) - number(b.rent))) : rows

// The sample owner has one that waits for its fee.
for (const row of transfers()) if (row.status === 0) publish(Object.assign(row, { show_buy_id: 2 }), users.get(row.uid))

export const endpoints: Handlers = {
  /** 1 takes the payment step out of the app. */
  'api/common/hiddens': () => 0,
  'api/fwfw/store_transfer_list': contract(
    {
      reads: `keyword region transfer_type rent_unit transfer_fee transfer_industry transfer_state transfer_additional pay_type rent_order
        page pageNum`,
      gives: pageOf('id title floorage rent rent_unit images indoor_images select_label weigh publish_type_name nickname'),
    },
    (fields) => {
      // `sort` works in place, but on the array that `filter` has just made, so the stored order
      // is untouched. The heaviest shops come first.
      const shown = transfers()
        .filter(({ status }) => status === 3)
        .sort((a, b) => b.weigh - a.weigh)
      const columns = ['transfer_type', 'transfer_fee', 'transfer_industry', 'transfer_state', 'pay_type']
      // Filtering out empty parts matters: an empty field splits into one empty string, which
      // every shop would then have to contain.
      const extras = text(fields.transfer_additional).split(',').filter(Boolean)
      // The listed columns go through `matching`, whereas the rent unit only has to be contained
      // in the shop's text. Extras must all be present: asking for "1,3" finds a shop with "1,2,3"
      // but not one with "1,2".
      const rows = matching(inRegion(shown, fields.region), fields, columns)
        .filter((row) => text(row.rent_unit).includes(text(fields.rent_unit)))
        .filter((row) => extras.every((id) => text(row.transfer_additional).split(',').includes(id)))
      // A rent order replaces the order by weight, so it is applied after the search and before
      // paging.
      return paged(order(search(rows, fields.keyword, ['title', 'address']), fields.rent_order).map(shownTransfer), fields)
    },
  ),
  'api/fwfw/store_transfer_get_my_detail': contract(
    {
      reads: 'id page',
      gives: `${said.join(' ')} id status code type_name industry_name pay_type_name state_name additional_name highlights_name
        publish_type_name is_collection collection user_payrecord { order_no show_mode_id pay_type }`,
    },
    ({ id }, { user }) => {
      const row = listings.find(id)
      // A missing row fails the first test too, as its type is undefined. A shop that isn't at
      // status 3 is shown to its owner only, and others get the same refusal as for a missing one.
      if (row?.type !== shopTransfer || (row.status !== 3 && row.uid !== user?.id)) refuse('店铺转让信息不存在或已下架')
      const favourite = favouriteOf(user, IndustryId.house, row.id, 5)
      // Owners get their payment record, everyone else loses the phone number. That spread must
      // follow `shownTransfer`, or the number would be put back.
      const own = row.uid === user?.id
      return {
        ...shownTransfer(row),
        ...(own ? { user_payrecord: payment(row) } : { contact_phone: undefined }),
        is_collection: favourite ? 1 : 0,
        collection: favourite?.id,
      }
    },
  ),

  'api/fwfw/store_transfer_add': contract({ reads: said.join(' '), gives: 'order_no' }, (fields, { who }) => {
    const owner = who()
    // The cast only tells the compiler that region and images exist; `checked` has demanded the
    // region, while images may be empty.
    const record = checked(fields) as Pick<Listing, 'region' | 'images'>
    // Owner, type and status come after the spread and so can't be set by the form.
    const row = {
      ...record,
      type: shopTransfer,
      house_type_id: 8,
      uid: owner.id,
      status: 1,
      publish_type: 2,
      createtime: now(),
      weigh: 0,
      select_label: 0,
      contacts: [],
    }
    return publish(listings.add(row), owner)
  }),
  'api/fwfw/store_transfer_get_my_edit': contract({ reads: `id ${said.join(' ')}`, gives: 'order_no' }, (fields, { who }) => {
    const row = own(fields.id, who())
    // `said` has neither status nor owner in it, so the edit leaves both as they were.
    Object.assign(row, checked(fields))
    // A rejected shop returns to status 1, which the next line doesn't publish. Only shops at 0 or
    // 4 go through `publish` again.
    if (row.status === 2) row.status = 1
    return [0, 4].includes(row.status) ? publish(row, who()) : null
  }),
  'api/fwfw/store_transfer_get_my_list': contract(
    {
      reads: 'keyword my_status page pageNum',
      gives: pageOf(
        'id images transfer_type title floorage address rent rent_unit status_name reject is_entrust user_payrecord { order_no show_mode_id pay_type }',
      ),
    },
    (fields, { who }) => {
      const { id } = who()
      // Ownership is tested before the tab, and `inTab` is built anew for each row from the
      // requested code.
      const rows = transfers().filter((row) => row.uid === id && inTab(number(fields.my_status))(row))
      return paged(
        search(rows, fields.keyword, ['title']).map((row) => ({ ...shownTransfer(row), user_payrecord: payment(row) })),
        fields,
      )
    },
  ),
  'api/fwfw/store_transfer_set_my_status': contract({ reads: 'id status' }, ({ id, status }, { who }) => {
    const row = own(id, who())
    // Only a shop at status 3 can be withdrawn, and 4 is the only status an owner may ask for.
    // From there an edit publishes it again.
    if (number(status) !== 4 || row.status !== 3) refuse('当前状态不能下架')
    row.status = 4
  }),
  'api/fwfw/store_transfer_set_my_del': contract({ reads: 'id' }, ({ id }, { who }) => listings.remove(own(id, who()).id)),
}

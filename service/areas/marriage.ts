/*
 * Serves the matchmaking endpoints over one shared set of profile rows, seen from two sides.
 * Members browse public rows, keep a profile of their own and spend paid views to see a phone
 * number. Staff reach the same rows as customers: a handler first resolves the row for the caller
 * through `customer` or `own`, then changes it, and then records the step with `note` or informs a
 * colleague with `tell`. That order matters, because a refusal on the way must leave neither a log
 * entry nor a message behind.
 */
import type { Region } from '@/utils/location'
import { contract, pageOf } from '../contract'
import { number, refuse, text, type Caller, type Fields, type Handlers } from '../endpoint'
import { writeLetter } from '../letters'
import { about, changes, contacts, customer, customerDetail, customers, line, note, recommend, recommendationsOf } from '../marriage/office'
import * as members from '../marriage/profiles'
import {
  ageSpans,
  customerRow,
  dictionaries,
  educations,
  enter,
  found,
  isPublic,
  MatchStatus,
  occupations,
  ownProfile,
  profiles,
  saidOf,
  shownProfile,
  type Profile,
} from '../marriage/profiles'
import { tell } from '../messages'
import {
  colleaguesOf,
  colleagueTree,
  demandRight,
  endShare,
  handOver,
  keeperOf,
  managerOf,
  mayWorkOn,
  remind,
  share,
  shareTree,
} from '../office'
import { openOrder } from '../orders'
import { picture } from '../pictures'
import { demand, now, paged, search } from '../records'
import { regionTree } from '../server/platforms'
import { users, type User } from '../users'

/** Matchmaking: the profiles of members, and the customers of a company. */

const packages = [
  { id: 1, number: 3, price: '9.90' },
  { id: 2, number: 10, price: '29.00' },
  { id: 3, number: 30, price: '69.00' },
]

/**
 * The id is the position plus one, so the order of names matters: marriageAdd finds a company by
 * this id and passes it to `managerOf`. Regions rotate by position, so the first, fourth and
 * seventh names share the first region.
 */
const companies = [
  '禾岚市桥店',
  '良缘红娘',
  '佳偶婚介',
  '鹊桥会',
  '喜结连理婚介',
  '百合情缘',
  '月老工作室',
  '同心婚介',
  '南沙缘分馆',
  '天河相约',
  '海珠有约',
  '幸福里婚介',
].map((name, at) => ({
  id: at + 1,
  name,
  company_images: picture('office', at + 40),
  region: ['广东省/广州市/番禺区', '广东省/广州市/天河区', '广东省/广州市/海珠区'][at % 3]!,
}))

const terms = (name: string, fee: string) =>
  `<p><b>${name}</b></p><p>${fee}</p><p>红娘只介绍资料真实的单身人士。双方见面、交往均出于自愿。</p>`
/**
 * The key `contnet` is the spelling that goes out in replies. It also appears in the contract of
 * marriageWeiTuo and in the letter's `entrust_id_contnet`, so it can only be renamed in all these
 * places together with the clients.
 */
const matters = [
  { id: 1, name: '介绍见面', contnet: terms('收费标准', '每次安排见面收取服务费 100 元，见面当天支付。') },
  { id: 2, name: '会员服务', contnet: terms('收费标准', '半年会员 1980 元，期间推荐不少于 6 位。') },
  { id: 3, name: '活动邀约', contnet: '' },
]

/**
 * A missing row and one that is not public get the same refusal, so a caller can't tell from the
 * reply that a hidden profile exists.
 */
const profile = (id: unknown): Profile => {
  const row = profiles.find(id)
  return row && isPublic(row) ? row : refuse('找不到记录')
}
/**
 * These entries are what myInfoMobileList later reads back by profile id, so whichever handler
 * hands out a number calls this as well.
 */
const logContact = (row: Profile, { id }: User) => contacts.add({ profile: row.id, uid: id, createtime: now() })

/**
 * Recurses through the children. A region without any falls back to the empty default, which ends
 * the recursion and still yields `childs: []` instead of a missing key.
 */
const areasOf = (regions: Region[] = []): object[] =>
  regions.map(({ code, name, children }) => ({ id: Number(code), name, childs: areasOf(children) }))

/**
 * Maps each required field to the message shown when it is lacking. It serves members adding or
 * editing their own profile; the office handlers use a shorter list of their own that does not ask
 * for the sex.
 */
const person = { name: '请输入昵称', sex: '请选择性别', mobile: '请输入手机号' }

/** A customer on whom the caller may work. */
function own(id: unknown, caller: Caller): Profile {
  // Two gates in turn: `customer` finds the row for this caller, and `demandRight` then insists on
  // the right to work on it. Handlers that merely show a customer stop after the first gate and
  // use `mayWorkOn` to decide about the phone number.
  const row = customer(id, caller)
  demandRight(row, caller.who(), line)
  return row
}
/**
 * Only a draft field that reads as 1 gives a draft; anything else publishes the profile.
 */
const stateOf = ({ draft }: Fields): number => (number(draft) === 1 ? MatchStatus.draft : MatchStatus.public)

// The fields that the replies promise

const card = 'id name sex age height education hun love_text images images_text'
/**
 * This string is built into other field lists, so a name added here widens the public detail, the
 * member's own detail and the office detail at once.
 */
const facts = `id name sex age height income nation education hun industry fang che domicile x_address constellation love_text content images
  d_age d_height d_income d_hun d_fang d_che d_domicile d_address d_education d_industry`
const recommendation = 'detail_id detail_name visitor_id visitor_name content follow_mode follow_result notes broker_name images createtime'
/**
 * Braces hold the fields of a nested record, and a question mark follows a field that a reply may
 * lack.
 */
const kept = `${facts} images_text status beborn_time_text source source_type notes createtime publish_nickname publish_avatar
  noavail_cause noavail_notes real_name? id_number? photograph? followup { ${recommendation} }`
/**
 * Shared by the public list and the office list, so both accept the same basic filters.
 */
const filters = 'sex x_address domicile age height income education hun industry fang che nation constellation d_industry'

/**
 * Handlers that pass all their fields on to `saidOf` leave out `reads`, while the others name the
 * fields they use. A handler gets `who()` for a caller who has to be known, and `user`, which may
 * be missing, where visitors are served too.
 */
export const endpoints: Handlers = {
  'api/hy/marriageList': contract(
    {
      reads: `${filters} name publish_type ids page pageNum`,
      gives: `total data { ${card} publish_type asde? d_age d_height d_hun d_address }`,
    },
    (fields) => {
      // A request with ids takes exactly that choice, and neither the filters nor the name search
      // are applied to it here.
      const rows = text(fields.ids)
        ? members.chosen(fields.ids)
        : search(found(profiles.rows.filter(isPublic), fields), fields.name, ['name', 'love_text', 'content'])
      // Chosen rows must all fit on one page, so the page size becomes their number and the
      // requested page is dropped. Seven chosen profiles give a page size of 7.
      return paged(rows, text(fields.ids) ? { pageNum: rows.length } : fields, shownProfile)
    },
  ),
  'api/hy/marriageDetail': contract({ reads: 'id', gives: `${facts} region images_text publish_type store_id` }, ({ id }) => {
    // Answers null for a missing or hidden profile, where `profile` would refuse the request.
    const row = profiles.find(id)
    return row && isPublic(row) ? shownProfile(row) : null
  }),
  'api/hy/marriageMyDetail': contract(
    { reads: '', gives: `${facts} region mobile beborn_time beborn_time_text hy_look_num` },
    (_, { who }) => members.ownDetail(ownProfile(who()) ?? refuse('请先填写您的资料'), who()),
  ),
  'api/hy/marriageAdd': contract({ gives: '' }, (fields, { who }) => {
    demand(fields, person)
    const user = who()
    // A member has one profile at most, since marriageEdit and marriageMyDetail find it by the
    // user alone and could not tell two apart.
    if (ownProfile(user)) refuse('您已发布过资料，请直接修改')
    const said = { ...saidOf(fields), member: user.id }
    // Without an entrusted company the member publishes alone: the row is entered under the
    // member's own id, and the handler ends before any company is looked up.
    if (number(fields.is_entrust) !== 1) return void enter({ ...said, publish_type: 2, store_id: '' }, user.id)
    const store = companies.find(({ id }) => id === number(fields.store_id)) ?? refuse('请选择委托公司')
    const manager = managerOf(store.id, line)
    // A company may have no manager. The row is then entered with 0 in place of a user id, and
    // nobody gets a message.
    const row = enter({ ...said, store_id: store.id }, manager?.id ?? 0)
    if (manager) tell(manager.id, { ...about(row), group: 'my', title: '有会员委托您牵线', f_user_name: user.nickname })
  }),
  'api/hy/marriageEdit': contract({ gives: '' }, (fields, { who }) => {
    demand(fields, person)
    const row = ownProfile(who())
    // One comparison covers two cases: a user without a profile yields undefined, which equals no
    // number, and a foreign id differs from the user's own. Past this line the row is known to
    // exist.
    if (row?.id !== number(fields.id)) refuse('只能修改自己的资料')
    Object.assign(row, saidOf(fields))
  }),
  'api/hy/storeS': contract({ reads: 'page pageNum', gives: 'total data { id name company_images region }' }, (fields) =>
    paged(companies, fields),
  ),
  'api/hy/marriageJob': contract({ reads: '', gives: 'id name' }, () => occupations),
  'api/hy/marriageEducation': contract({ reads: '', gives: 'id name' }, () => educations),
  'api/hy/marriageAge': contract({ reads: '', gives: 'id name' }, () => ageSpans),
  'api/common/areaS': contract({ reads: '', gives: 'id name childs' }, () => areasOf(regionTree())),
  'api/hy/banner': contract({ reads: '', gives: 'images content' }, () => [{ images: [picture('banner', 70)], content: '' }]),

  'api/hy/marriagePrice': contract({ reads: '', gives: 'id number price' }, () => packages),
  'api/hy/marriageOrder': contract({ reads: 'id' }, ({ id }, { who }) => {
    // The package's `number` is renamed because that name is already taken by the imported
    // conversion helper. Package 2 gives 10 views for 29.00.
    const { number: views, price } = packages.find((one) => one.id === number(id)) ?? refuse('套餐不存在')
    const user = who()
    // Views are credited in the `paid` callback and not here, so opening an order alone adds
    // nothing. A user with 1 view left who pays for package 2 ends up with 11.
    return openOrder({ uid: user.id, title: `查看联系方式${views}次`, money: price, paid: () => (user.hy_look_num += views) }).id
  }),
  'api/hy/marriageIm': contract({ reads: 'id', gives: 'phone' }, ({ id }, { who }) => {
    const user = who()
    // The profile is resolved before the counter is touched, so asking for a missing or hidden one
    // costs no view.
    const row = profile(id)
    if (!user.hy_look_num) refuse('查看次数已用完', 201)
    // Each successful call spends a view, also for a profile seen before. With 1 left this call
    // succeeds and leaves 0, and the next one is refused with code 201.
    user.hy_look_num--
    logContact(row, user)
    return { phone: row.mobile }
  }),
  'api/hy/marriageHong': contract({ reads: 'id', gives: 'mobile' }, ({ id }, { user }) => {
    const row = profile(id)
    // Visitors may ask too, but only a signed-in user can be logged. The reply carries the
    // matchmaker's number, never the member's, and is empty when there is no matchmaker.
    if (user) logContact(row, user)
    return { mobile: members.matchmakerOf(row)?.mobile ?? '' }
  }),

  // The office

  'api/hy/get_configtype': contract(
    { reads: 'type_id', gives: 'id name' },
    ({ type_id }) => dictionaries[number(type_id)] ?? refuse('类型不存在'),
  ),
  'api/hy/myMarriage': contract(
    {
      reads: `${filters} d_age d_height d_income d_education d_hun d_fang d_che d_domicile d_address type search page pageNum
        createtime_asc createtime_desc followup_time_asc followup_time_desc`,
      gives: pageOf(`${card} status createtime mobile?`),
    },
    (fields, { who }) => {
      // Filtering, searching and sorting all come before paging; done afterwards, they would
      // affect only the rows of one page and the total would be wrong.
      const page = paged(members.sorted(members.searched(found(customers(fields.type, who()), fields), fields.search), fields), fields)
      // The right is checked for the rows of the current page alone. `mobile` stands after the
      // spread so that it overrides whatever `customerRow` supplies, and it is undefined for a
      // customer the caller may not work on.
      return {
        ...page,
        data: page.data.map((row) => ({ ...customerRow(row), mobile: mayWorkOn(row, who(), line) ? row.mobile : undefined })),
      }
    },
  ),
  'api/hy/myMarriageDetail': contract({ reads: 'id', gives: kept }, ({ id }, caller) => {
    const row = customer(id, caller)
    // The second argument carries the caller's right to work on the row. marriageAddSDetail passes
    // true outright, because `own` has already refused everyone else.
    return customerDetail(row, mayWorkOn(row, caller.who(), line))
  }),
  'api/hy/marriageAddSDetail': contract({ reads: 'id', gives: `${kept} mobile beborn_time` }, ({ id }, caller) => {
    const row = own(id, caller)
    return { ...customerDetail(row, true), mobile: row.mobile }
  }),
  'api/hy/marriageAddS': contract({ gives: '' }, (fields, { who }) => {
    demand(fields, { name: '请输入昵称', mobile: '请填写手机号' })
    // `enter` returns the new row, which `note` needs for the log entry.
    note(enter({ ...saidOf(fields), status: stateOf(fields) }, who().id), who(), '录入了客户')
  }),
  'api/hy/myMarriageEdit': contract({ gives: '' }, (fields, caller) => {
    demand(fields, { name: '请输入昵称', mobile: '请填写手机号' })
    const row = own(fields.id, caller)
    // Only a draft can change its status through an edit. A published customer sent with draft 1
    // stays published, and an invalid one doesn't come back by being edited.
    const status = row.status === MatchStatus.draft ? stateOf(fields) : row.status
    // The status comes last in the assignment so that it wins over anything of that name among the
    // submitted fields.
    note(Object.assign(row, saidOf(fields), { status }), caller.who(), '修改了客户资料')
  }),
  'api/hy/myMarriageDel': contract({ reads: 'id', gives: '' }, ({ id }, caller) => profiles.remove(own(id, caller).id)),
  'api/hy/get_repeat_hy': contract({ reads: 'phone pagenum', gives: `data { ${card} }` }, (fields, { who }) => {
    // The number has to match in full, so part of a number finds nobody. An empty one is refused
    // before the three customer lists are gathered.
    const phone = text(fields.phone) || refuse('请输入手机号')
    return paged(
      [...customers(3, who()), ...customers(4, who()), ...customers(5, who())].filter(({ mobile }) => mobile === phone).map(customerRow),
      fields,
    )
  }),

  'api/hy/get_agent_info': contract({ reads: 'detail_id', gives: 'is_auth data { real_name mobile }' }, ({ detail_id }, caller) => {
    const row = customer(detail_id, caller)
    const user = caller.who()
    // Lacking the right is an ordinary answer here, not a refusal, and it is not logged as a
    // contact. The caller can then turn to lookMobile, which sends a request to the keeper.
    if (!mayWorkOn(row, user, line)) return { is_auth: false, data: null }
    logContact(row, user)
    return { is_auth: true, data: { real_name: row.real_name || row.name, mobile: row.mobile } }
  }),
  'api/hy/lookMobile': contract({ reads: 'id content', gives: '' }, ({ id, content }, caller) => {
    const row = customer(id, caller)
    demand({ content }, { content: '请输入内容' })
    // This only sends the keeper a message; it grants no right to the caller.
    tell(keeperOf(row), { ...about(row), group: 'my', title: `申请查看客户信息：${text(content)}`, f_user_name: caller.who().nickname })
  }),
  'api/hy/myInfoMobileList': contract({ reads: 'id pagenum', gives: 'data { nickname mobile }' }, (fields, caller) => {
    const row = customer(fields.id, caller)
    const rows = contacts.rows
      .filter((contact) => contact.profile === row.id)
      .map(({ uid }) => {
        // The user behind an old contact may no longer be found. The empty object keeps the
        // destructuring from throwing, and the entry stays in the list without name and number.
        const { nickname, mobile } = users.find(uid) ?? {}
        return { nickname, mobile }
      })
    return paged(rows, fields)
  }),

  'api/hy/agent_set_hy_status': contract(
    { reads: 'detail_id noavail_cause noavail_notes', gives: '' },
    ({ detail_id, noavail_cause, noavail_notes }, caller) => {
      const row = own(detail_id, caller)
      // Cause and explanation are both required before the row changes, so a customer marked
      // invalid here has the two on record.
      demand({ noavail_cause, noavail_notes }, { noavail_cause: '请选择原因', noavail_notes: '请填写说明' })
      Object.assign(row, { status: MatchStatus.invalid, noavail_cause, noavail_notes })
      note(row, caller.who(), `转为无效：${text(noavail_cause)}`)
    },
  ),
  'api/hy/agent_set_hy_status_intranet': contract({ reads: 'detail_id', gives: '' }, ({ detail_id }, caller) => {
    const row = own(detail_id, caller)
    // Only an invalid customer can move on to internal, so agent_set_hy_status has to come first
    // for a customer who is still public.
    if (row.status !== MatchStatus.invalid) refuse('该客户不是无效客户')
    Object.assign(row, { status: MatchStatus.internal })
    note(row, caller.who(), '转为内网')
  }),
  'api/hy/get_all_dynamic': contract(
    { reads: 'keyword detail_id page pageNum', gives: pageOf('nickname createtime describe') },
    (fields, caller) => {
      // Only the id is needed, but going through `customer` also ties the log to what this caller
      // may open.
      const { id } = customer(fields.detail_id, caller)
      return paged(
        changes.rows.filter((change) => change.profile === id),
        fields,
      )
    },
  ),

  'api/hy/add_followup': contract(
    { reads: 'detail_id visitor_id follow_mode follow_result content notes images', gives: '' },
    (fields, caller) => {
      demand(fields, { content: '请填写结果说明' })
      // The second customer is optional, but one that is named must pass the same lookup as the
      // first.
      const other = text(fields.visitor_id) ? customer(fields.visitor_id, caller) : undefined
      recommend(customer(fields.detail_id, caller), other, fields, caller.who())
    },
  ),
  'api/hy/get_all_followup': contract(
    { reads: 'detail_id page pagenum', gives: `total last_page data { ${recommendation} }` },
    (fields, caller) => paged(recommendationsOf(customer(fields.detail_id, caller)), fields),
  ),
  'api/hy/add_remind': contract(
    { reads: 'detail_id content remind_object remind_time', gives: '' },
    ({ detail_id, content, remind_object, remind_time }, caller) => {
      const row = customer(detail_id, caller)
      remind(remind_time, remind_object, { ...about(row), group: 'my', title: text(content), f_user_name: caller.who().nickname })
      // Noted after `remind`, so that a refused reminder leaves no trace in the customer's log.
      note(row, caller.who(), '写了提醒')
    },
  ),

  'api/hy/storeList': contract({ reads: 'search searchName type', gives: 'user_id nickname avatar' }, ({ search, searchName }, { who }) =>
    colleagueTree(colleaguesOf(who(), line), search ?? searchName).flatMap(({ childrenList }) => childrenList),
  ),
  'api/hy/get_yes_no_company': contract(
    { reads: 'keyword yes_no detail_id', gives: 'name childrenList { user_id nickname }' },
    (fields, caller) => shareTree(customer(fields.detail_id, caller), fields, caller.who(), line),
  ),
  'api/hy/shift_hy_info': contract({ reads: 'detail_id receive_id', gives: '' }, ({ detail_id, receive_id }, caller) => {
    const row = customer(detail_id, caller)
    // The handover runs first because it returns the new keeper, whose nickname goes into the log
    // entry and whose id receives the message.
    const next = handOver(row, receive_id, caller.who(), line)
    note(row, caller.who(), `转移给${next.nickname}`)
    tell(next.id, { ...about(row), group: 'my', title: '转移了一位客户给您', f_user_name: caller.who().nickname })
  }),
  'api/hy/add_storeshare': contract({ reads: 'detail_id receive_id', gives: '' }, ({ detail_id, receive_id }, caller) => {
    const row = customer(detail_id, caller)
    // `share` returns the ids of those to inform, so messages follow its result and not the raw
    // `receive_id`. The log gets a single entry, however many colleagues are told.
    for (const uid of share(row, receive_id, caller.who(), line))
      tell(uid, { ...about(row), group: 'team', title: '共享了一位客户', f_user_name: caller.who().nickname })
    note(row, caller.who(), '共享给同事')
  }),
  'api/hy/cancel_storeshare': contract({ reads: 'detail_id receive_id', gives: '' }, ({ detail_id, receive_id }, caller) => {
    const row = customer(detail_id, caller)
    endShare(row, receive_id, caller.who(), line)
    note(row, caller.who(), '取消了共享')
  }),

  'api/hy/marriageWeiTuo': contract({ reads: '', gives: 'id name contnet' }, () => matters),
  'api/hy/myMarriageQue': contract(
    { reads: 'datetime entrust_id detail_id introducer_id broker_id autograph_images images notes', gives: '' },
    (fields, caller) => {
      demand(fields, {
        datetime: '请选择日期',
        entrust_id: '请选择委托事项',
        detail_id: '请选择客户',
        introducer_id: '请选择被介绍人',
        broker_id: '请选择红娘',
        autograph_images: '请签名',
        images: '请上传图片',
      })
      // Both parties go through `customer`, so the caller must be able to open each of them.
      const [one, other] = [customer(fields.detail_id, caller), customer(fields.introducer_id, caller)]
      // Comparing the sexes also catches the same customer entered on both sides.
      if (one.sex === other.sex) refuse('性别有误')
      const matter = matters.find(({ id }) => id === number(fields.entrust_id)) ?? refuse('请选择委托事项')
      const parties = { detail_id_arr: customerRow(one), introducer_id_arr: customerRow(other) }
      // The letter receives the name and text of the matter themselves beside its id, along with a
      // row for each party.
      writeLetter(line, caller.who(), fields, { ...parties, entrust_id_name: matter.name, entrust_id_contnet: matter.contnet })
      // Both customers get the entry, and only once the letter has been written.
      for (const row of [one, other]) note(row, caller.who(), '签署了红娘确认书')
    },
  ),
}

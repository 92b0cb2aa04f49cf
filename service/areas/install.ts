/*
 * Carries the installation line from publication to booking, along with a company's work on its
 * records. The three groups of endpoints share the rows of `installers`, whose `status` decides
 * what may happen next: a provider's row waits for payment, then for review, and then becomes
 * public, while an entrusted row goes straight to internal. Providers reach their rows through
 * `own`; the company reads through `record` and makes most changes through `ownRecord`. While
 * loading, the module also puts some sample rows into different states.
 */
import type { DisplayPlan } from '@/api/types'
import { IndustryId } from '@/api/types'
import { visitOf } from '../addresses'
import { book } from '../appointments'
import { contract, pageOf } from '../contract'
import { credit } from '../deposits'
import { number, refuse, text, type Caller, type Fields, type Handlers } from '../endpoint'
import { favouriteOf } from '../favourites'
import {
  changedByOlderNames,
  chosen,
  dictionaries,
  enter,
  found,
  installers,
  isPublic,
  officeRow,
  olderNames,
  ownInstaller,
  partyRow,
  publicInstallers,
  saidOf,
  searched,
  shownInstaller,
  skills,
  sorted,
  Status,
  type Installer,
} from '../install/listings'
import {
  changes,
  contacts,
  line,
  logContact,
  matters,
  note,
  officeDetail,
  ownRecord,
  recommend,
  recommendationsOf,
  record,
  records,
  about,
  tellOf,
} from '../install/office'
import { writeLetter } from '../letters'
import { endShare, handOver, keeperOf, managerOf, mayWorkOn, remind, share, shareTree } from '../office'
import { openOrder } from '../orders'
import { picture } from '../pictures'
import { days, demand, now, paged, search } from '../records'
import { users, type User } from '../users'

/** Installation and repair: what providers publish, and the records of a company. */

const plans = (from: number, prices: Record<number, number>): DisplayPlan[] =>
  Object.entries(prices).map(([day, money], at) => ({ id: from + at, day: Number(day), money: String(money) }))
/**
 * Ids follow the days in rising order, because whole-number keys are listed that way: 30 days is
 * plan 1, 90 days plan 2 and 180 days plan 3.
 */
const displays = plans(1, { 30: 20, 90: 50, 180: 90 })
/**
 * Starts at 11 so that the ids don't meet those of `displays`; both kinds can be sent by the same
 * endpoint.
 */
const tops = plans(11, { 7: 30, 30: 100, 90: 240 })
/**
 * Returns undefined for an unknown plan and leaves the refusal, with its own wording, to the
 * caller.
 */
const planOf = (all: DisplayPlan[], id: unknown) => all.find((plan) => plan.id === number(id))

/** What a visit costs in advance. */
const price = '30.00'

/**
 * Region and road take turns by the same remainder and so stay paired: the fourth company is in
 * the same place as the first.
 */
const companies = [
  '禾岚市桥店',
  '匠心安装',
  '快修侠',
  '顺达维修',
  '老师傅到家',
  '安心水电',
  '粤佳安装',
  '邻里维修',
  '金扳手',
  '广泰机电',
  '诚信水电',
  '万家安装',
].map((name, at) => ({
  id: at + 1,
  name,
  company_images: picture('office', at + 60),
  region: ['广东省/广州市/番禺区', '广东省/广州市/天河区', '广东省/广州市/海珠区'][at % 3]!,
  main_road_name: ['市桥路', '天河路', '江南大道'][at % 3]!,
}))

// Providers

function own(id: unknown, { who }: Caller): Installer {
  const row = installers.get(id)
  // Being the owner isn't enough: the row must also bear `publish_type` 2, which `installAdd`
  // gives to a provider's publications.
  return row.uid === who().id && row.publish_type === 2 ? row : refuse('只能管理自己发布的信息')
}

/** Somebody looks at every publication before it is shown. */
function review(row: Installer): void {
  row.status = Status.review
  // The status is checked again after the two seconds, so a row that left review in the meantime
  // isn't made public. `unref` keeps a waiting timer from holding the process open.
  setTimeout(() => row.status === Status.review && (row.status = Status.public), 2000).unref()
}

/** Asks for the fee of the chosen plans. A company that looks after it takes care of the rest by itself. */
function publish(row: Installer, owner: User, fields: Fields) {
  // An entrusted row needs neither plan nor order. It turns internal at once and goes to the
  // company's manager, who is told about it; a company without a manager leaves `keeper`
  // undefined.
  if (number(fields.is_entrust) === 1) {
    const { id } = companies.find(({ id }) => id === number(fields.entrust_store_id)) ?? refuse('请选择委托公司')
    const manager = managerOf(id, line)
    Object.assign(row, { status: Status.internal, is_entrust: 1, store_id: id, entrust_store_id: id, keeper: manager?.id })
    if (manager) tellOf(row, manager.id, 'my', '有师傅委托您接单', owner)
    return { is_pay: 0 }
  }
  // The plan is read from the row and not from `fields`, so callers must have copied the request
  // into the row before they call `publish`.
  const display = planOf(displays, row.show_buy_id) ?? refuse('请选择信息显示时长')
  // Whether to top comes from the request, but which plan comes from the row. Without topping,
  // `top` is undefined and costs nothing.
  const top = number(fields.is_topping) === 1 ? (planOf(tops, row.top_buy_id) ?? refuse('请选择置顶时长')) : undefined
  // Topping may last as long as the display but no longer: 30 days on top of a 30-day display
  // passes, 90 days doesn't.
  if (top && top.day > display.day) refuse('置顶天数有误')
  // Handed to the order and not run here, so the display time counts from the payment and not from
  // the publication. Only then does the row go into review.
  const paid = () => {
    Object.assign(row, { show_due_time: now() + days(display.day), is_topping: top ? 1 : 0 })
    review(row)
  }
  // 90 days of display with 7 days on top cost 50 + 30, written as `80.00`.
  const money = (number(display.money) + number(top?.money)).toFixed(2)
  const { order_no } = openOrder({ uid: owner.id, title: '安装维修 信息展示', money, paid, subject: `install/${row.id}` })
  // The row keeps the order's number, so that the provider's list can lead back to the payment.
  Object.assign(row, { status: Status.toPay, order_no })
  return { is_pay: 1, order_no }
}

/**
 * Pairs each required field with the message for its absence. A company's finished entry uses the
 * same table with `regionalism` added.
 */
const wanted = {
  region: '请选择所在城市',
  publisher_name: '请输入姓名',
  publisher_phone: '请输入电话',
  service_type: '请选择服务类型',
  title: '请输入标题',
}

// The sample user has something in every state.
const samples = installers.rows.filter(({ uid }) => uid === 1)
// With empty fields the row is neither entrusted nor topped, so it ends up waiting for payment.
// The sample itself must name a valid display plan, as a refusal here would stop the module from
// loading.
publish(samples[0]!, users.get(1), {})
Object.assign(samples[1]!, { status: Status.rejected, reject: '图片里有联系方式，请更换后重新提交' })
samples[2]!.status = Status.internal
// Takes ids 1, 6, 11 and so on, so that replies with and without a deposit both occur.
for (const { id } of installers.rows.filter(({ id }) => id % 5 === 1)) credit(4, id)

// The company

const entered = (fields: Fields, draft: boolean) => {
  // A draft needs only a name and a phone number; everything else is demanded once the entry is
  // finished.
  demand(fields, draft ? { publisher_name: '请输入姓名', publisher_phone: '请输入电话' } : { ...wanted, regionalism: '请选择区域' })
  return saidOf(fields)
}
const isDraft = ({ draft }: Fields) => number(draft) === 1

// The fields that the replies promise

const card = 'title images region service_type service_skills fees mesure'
/**
 * These pieces are joined into the contracts below, so a change to one reaches every contract that
 * uses it. `qualified` is part of `filters` too, and so affects what is read as well as what is
 * returned.
 */
const qualified = 'certificate experience service_time service_commitment'
const shop = 'identity shop_name shop_address position'
const deposits = 'security_deposit_balance frozen_security_deposit_balance'
const written = `id status ${card} ${qualified} content publisher_name publisher_phone`
const outcome = 'broker_name createtime detail_name content follow_mode follow_result notes images'
const filters = `region service_type service_skills ${qualified} fees_min fees_max mesure keyword page pageNum`

/**
 * With `ids`, `installList` returns just the chosen rows and passes over filters, title search and
 * the requested page.
 */
export const endpoints: Handlers = {
  'api/az/installList': contract(
    { reads: `${filters} title ids`, gives: pageOf(`id ${card} ${qualified} publisher_phone security_deposit_balance`) },
    (fields) =>
      text(fields.ids)
        ? paged(chosen(fields.ids).map(shownInstaller), { pageNum: 100 })
        : paged(search(found(publicInstallers(), fields), fields.title, ['title', 'service_skills']).map(shownInstaller), fields),
  ),
  'api/az/installDetail': contract(
    { reads: 'id', gives: `${card} ${qualified} ${shop} ${deposits} code content publisher_phone store_id cang_status` },
    ({ id }, { user }) => {
      const row = installers.find(id)
      // A missing row and a hidden one get the same answer, so a visitor can't tell which it was.
      // The publisher still sees the row in any state.
      if (!row || !(isPublic(row) || row.uid === user?.id)) refuse('找不到记录')
      return { ...shownInstaller(row), cang_status: favouriteOf(user, IndustryId.install, row.id) ? 1 : 0 }
    },
  ),
  'api/az/installType': contract({ reads: '', gives: 'id name' }, () => skills),
  'api/az/get_configtype': contract(
    { reads: 'type_id', gives: 'id name' },
    ({ type_id }) => dictionaries[number(type_id)] ?? refuse('类型不存在'),
  ),
  'api/az/mobileOrders': contract(
    { reads: 'id mobile', gives: '' },
    ({ id, mobile }, { user }) => void logContact(installers.get(id), user, text(mobile)),
  ),

  'api/az/yuYuePrice': contract({ reads: '' }, () => price),
  'api/az/installOrder': contract({ reads: 'id type price address_id time time_a time_b notes' }, (fields, { who }) => {
    const row = installers.find(fields.id)
    // Stricter than the detail page: even the publisher can't book a row that isn't public.
    if (!row || !isPublic(row)) refuse('该服务已下架')
    const { title, images, fees, mesure, service_type, service_skills } = row
    // The advance is taken from the constant and not from the `price` in the request. The card
    // fields travel along in `list`, so the appointment has them without looking up the row.
    return book({
      ...visitOf(fields, who()),
      line: 'az',
      type: number(fields.type),
      provider: keeperOf(row),
      money: price,
      list: { title, images, fees, mesure, service_type, service_skills },
    }).id
  }),

  // Providers

  'api/az/installPrice': contract({ reads: 'type', gives: 'id day? money? number? price?' }, ({ type }) =>
    type ? (number(type) === 2 ? tops : displays) : displays.map(({ id, day, money }) => ({ id, number: day, price: money })),
  ),
  'api/az/installS': contract({ reads: 'keyword page pageNum', gives: pageOf('id name company_images region main_road_name') }, (fields) =>
    paged(search(companies, fields.keyword, ['name']), fields),
  ),
  'api/az/installAdd': contract({ gives: 'add order_no' }, (fields, { who }) => {
    // Checked before `enter`, so a request that lacks a required field leaves no row behind.
    demand(fields, wanted)
    const row = enter({ ...saidOf(fields), publish_type: 2, store_id: 0, status: Status.toPay }, who().id)
    return { add: row.id, ...publish(row, who(), fields) }
  }),
  'api/az/installMyEdit': contract({ gives: 'is_pay order_no?' }, (fields, caller) => {
    const row = own(fields.id, caller)
    // Must come before `publish`, which reads the chosen plans from the row.
    Object.assign(row, saidOf(fields), changedByOlderNames(row, fields))
    // A row that is unpaid or internal goes through publication again, with a new order; so does
    // any row that is now to be entrusted.
    if ([Status.toPay, Status.internal].some((status) => status === row.status) || number(fields.is_entrust) === 1)
      return publish(row, caller.who(), fields)
    // A rejected row returns to review after the edit, while a public one keeps its status.
    if (row.status !== Status.public) review(row)
    return { is_pay: 0 }
  }),
  'api/az/installMyDetail': contract(
    {
      reads: 'id',
      gives: `${written} ${shop} show_buy_id is_topping top_buy_id is_entrust entrust_store_id ${Object.keys(olderNames).join(' ')}`,
    },
    ({ id }, caller) => ownInstaller(own(id, caller)),
  ),
  'api/az/installMy': contract(
    { reads: 'keyword status page pageNum', gives: pageOf(`id ${card} status is_entrust reject order_no`) },
    (fields, { who }) => {
      const { id } = who()
      // 5 isn't compared with the row's status here but asks for entrusted rows. Every other
      // number leaves those out; otherwise they would turn up among the internal ones, whose
      // status they share.
      const status = text(fields.status)
      const rows = installers.rows.filter(
        (row) =>
          row.uid === id &&
          row.publish_type === 2 &&
          (!status || (status === '5' ? row.is_entrust === 1 : row.status === number(status) && !row.is_entrust)),
      )
      return paged(rows, fields, ownInstaller)
    },
  ),
  'api/az/installXia': contract({ reads: 'id', gives: '' }, ({ id }, caller) => {
    const row = own(id, caller)
    // Only a public row can be taken down. It becomes internal, and a later edit sends it through
    // `publish` again.
    if (row.status !== Status.public) refuse('当前状态不能下架')
    row.status = Status.internal
  }),
  'api/az/installDel': contract({ reads: 'id', gives: '' }, ({ id }, caller) => {
    const row = own(id, caller)
    // A row under review can't be removed either. Once it has become public it can be taken down
    // and then deleted.
    if (row.status === Status.public || row.status === Status.review) refuse('请先下架')
    installers.remove(row.id)
  }),

  // The company

  'api/az/myInstallList': contract(
    {
      reads: `${filters} type search regionalism status_copy createtime_asc createtime_desc dynamic_time_asc dynamic_time_desc`,
      gives: pageOf(`id ${card} regionalism status createtime`),
    },
    (fields, { who }) => {
      // Reads from the inside out: the records of the asked scope, the filters, the free search,
      // the order and finally the page. `officeRow` is applied after that, to the rows of the page
      // alone.
      const page = paged(sorted(searched(found(records(fields.type, who()), fields), fields.search), fields), fields)
      return { ...page, data: page.data.map(officeRow) }
    },
  ),
  'api/az/myInstallDetail': contract(
    {
      reads: 'id',
      gives: `${written} ${deposits} code regionalism more_matters notes createtime publish_type noavail_cause noavail_notes
        nickname avatar followup { id ${outcome} }`,
    },
    ({ id }, caller) => {
      const row = record(id, caller)
      // The phone is added only for somebody who may work on the record; for others the spread
      // adds nothing and the reply stays as `officeDetail` made it.
      return { ...officeDetail(row), ...(mayWorkOn(row, caller.who(), line) && { publisher_phone: row.publisher_phone }) }
    },
  ),
  'api/az/myInstallDetails': contract({ reads: 'id', gives: `${written} regionalism more_matters notes identity` }, ({ id }, caller) => {
    const row = record(id, caller)
    // Those who may work on the record get the whole row, everyone else who can open it gets the
    // `partyRow` version.
    return mayWorkOn(row, caller.who(), line) ? row : partyRow(row)
  }),
  'api/az/myInstallAdd': contract({ gives: '' }, (fields, { who }) => {
    const draft = isDraft(fields)
    // `entered` runs before `enter`, so an incomplete entry is refused without leaving a row. A
    // finished entry is public at once, without the review that providers wait for.
    note(
      enter({ ...entered(fields, draft), status: draft ? Status.draft : Status.public }, who().id),
      who(),
      draft ? '存了草稿' : '录入了信息',
    )
  }),
  'api/az/myInstallEdit': contract({ gives: '' }, (fields, caller) => {
    const row = ownRecord(fields.id, caller)
    const draft = isDraft(fields)
    // The fields are checked before anything is assigned, so a refusal leaves the row as it was. A
    // draft saved as finished becomes public; in any other case the status isn't touched.
    Object.assign(row, entered(fields, draft), row.status === Status.draft && !draft && { status: Status.public })
    note(row, caller.who(), '修改了信息')
  }),
  'api/az/myInstallDel': contract({ reads: 'id', gives: '' }, ({ id }, caller) => installers.remove(ownRecord(id, caller).id)),
  'api/az/get_repeat': contract(
    { reads: 'phone page pagenum', gives: `total data { id ${card} publisher_name publisher_phone createtime }` },
    (fields, { who }) => {
      // An empty number is refused, or it would match every record without a phone.
      const phone = text(fields.phone) || refuse('请输入手机号')
      const known = [3, 4, 5].flatMap((scope) => records(scope, who())).filter(({ publisher_phone }) => publisher_phone === phone)
      // The number is put on the `partyRow` version again, which gives nothing away: the caller
      // has just typed it in.
      return paged(
        known.map((row) => ({ ...partyRow(row), publisher_phone: phone })),
        fields,
      )
    },
  ),

  'api/az/show_phone': contract(
    { reads: 'detail_id', gives: 'is_auth data { publisher_name publisher_phone }' },
    ({ detail_id }, caller) => {
      const row = record(detail_id, caller)
      const user = caller.who()
      // Lacking the right is a regular answer here and not a refusal, so a client can offer to ask
      // for the number through `lookMobile`. The contact is logged only when the number is really
      // handed out.
      if (!mayWorkOn(row, user, line)) return { is_auth: false, data: null }
      logContact(row, user)
      return { is_auth: true, data: { publisher_name: row.publisher_name, publisher_phone: row.publisher_phone } }
    },
  ),
  'api/az/lookMobile': contract({ reads: 'id content', gives: '' }, ({ id, content }, caller) => {
    const row = record(id, caller)
    demand({ content }, { content: '请输入内容' })
    // The request goes to whoever keeps the record at the moment, with the caller as its sender.
    tellOf(row, keeperOf(row), 'my', `申请查看电话：${text(content)}`, caller.who())
  }),
  'api/az/myInfoMobileList': contract({ reads: 'id pagenum', gives: 'data { avatar nickname createtime mobile }' }, (fields, caller) => {
    // `record` settles whether the caller may open the record before any of its contacts are read.
    const { id } = record(fields.id, caller)
    return paged(
      contacts.rows.filter(({ installer }) => installer === id),
      fields,
    )
  }),

  'api/az/agent_set_az_status': contract(
    { reads: 'detail_id noavail_cause noavail_notes', gives: '' },
    ({ detail_id, noavail_cause, noavail_notes }, caller) => {
      const row = ownRecord(detail_id, caller)
      // Both the cause and the explanation are needed before the row changes; the cause also goes
      // into its history.
      demand({ noavail_cause, noavail_notes }, { noavail_cause: '请选择原因', noavail_notes: '请填写说明' })
      Object.assign(row, { status: Status.invalid, noavail_cause, noavail_notes })
      note(row, caller.who(), `转为无效：${text(noavail_cause)}`)
    },
  ),
  'api/az/agent_set_az_status_intranet': contract({ reads: 'detail_id', gives: '' }, ({ detail_id }, caller) => {
    const row = ownRecord(detail_id, caller)
    // The only way back from invalid leads to internal, not to public. The cause and the notes
    // stay on the row.
    if (row.status !== Status.invalid) refuse('该信息不是无效信息')
    Object.assign(row, { status: Status.internal })
    note(row, caller.who(), '转为内网')
  }),
  'api/az/get_all_dynamic': contract(
    { reads: 'keyword detail_id page pageNum', gives: pageOf('nickname createtime describe') },
    (fields, caller) => {
      const { id } = record(fields.detail_id, caller)
      return paged(
        changes.rows.filter(({ installer }) => installer === id),
        fields,
      )
    },
  ),

  'api/az/myInstallDetailT': contract({ reads: 'az_id follow_mode follow_result content notes images', gives: '' }, (fields, caller) => {
    demand(fields, { content: '请填写结果说明' })
    // The record is looked up as the caller, so nobody can add an outcome to one they can't open.
    recommend(record(fields.az_id, caller), fields, caller.who())
  }),
  'api/az/get_all_followup': contract({ reads: 'keyword detail_id page pageNum', gives: pageOf(outcome) }, (fields, caller) =>
    paged(recommendationsOf(record(fields.detail_id, caller)), fields),
  ),
  'api/az/add_remind': contract(
    { reads: 'detail_id content remind_object remind_time', gives: '' },
    ({ detail_id, content, remind_object, remind_time }, caller) => {
      const row = record(detail_id, caller)
      // `about(row)` is spread first, so the group, the title and the sender set here win over its
      // fields.
      remind(remind_time, remind_object, { ...about(row), group: 'my', title: text(content), f_user_name: caller.who().nickname })
      note(row, caller.who(), '写了提醒')
    },
  ),

  'api/az/get_yes_no_company_jzs': contract(
    { reads: 'keyword yes_no detail_id', gives: 'name childrenList { user_id nickname }' },
    (fields, caller) => shareTree(record(fields.detail_id, caller), fields, caller.who(), line),
  ),
  'api/az/shift_az_info': contract({ reads: 'detail_id receive_id', gives: '' }, ({ detail_id, receive_id }, caller) => {
    const row = record(detail_id, caller)
    // Returns the colleague who takes over, whose name the history needs. Note and message follow,
    // so a refused transfer leaves no trace.
    const next = handOver(row, receive_id, caller.who(), line)
    note(row, caller.who(), `转移给${next.nickname}`)
    tellOf(row, next.id, 'my', '转移了一条信息给您', caller.who())
  }),
  'api/az/myInstallZ': contract({ reads: 'detail_id receive_id', gives: '' }, ({ detail_id, receive_id }, caller) => {
    const row = record(detail_id, caller)
    // `share` returns the ids of those to be told, and each of them gets a message of their own;
    // the history gets a single entry.
    for (const uid of share(row, receive_id, caller.who(), line)) tellOf(row, uid, 'team', '共享了一条信息', caller.who())
    note(row, caller.who(), '共享给同事')
  }),
  'api/az/cancel_storeshare': contract({ reads: 'detail_id receive_id', gives: '' }, ({ detail_id, receive_id }, caller) => {
    const row = record(detail_id, caller)
    // Comes before the note, so the history mentions only a share that has really ended.
    endShare(row, receive_id, caller.who(), line)
    note(row, caller.who(), '取消了共享')
  }),

  'api/az/myInstallWeiTuo': contract({ reads: '', gives: 'id name contnet' }, () => matters),
  'api/az/myInstallQue': contract(
    { reads: 'detail_id datetime entrust_id region address name phone broker_id autograph_images images notes', gives: '' },
    (fields, caller) => {
      demand(fields, {
        datetime: '请选择日期',
        entrust_id: '请选择委托事项',
        detail_id: '请选择服务项目',
        region: '请选择所在城市',
        address: '请选择地址',
        name: '请输入姓名',
        phone: '请输入手机号',
        broker_id: '请选择经纪人',
        autograph_images: '请签名',
        images: '请上传图片',
      })
      const row = record(fields.detail_id, caller)
      // `matters` is searched by id here, so its order doesn't matter, and an unknown matter is
      // refused before a letter is written.
      const matter = matters.find(({ id }) => id === number(fields.entrust_id)) ?? refuse('请选择委托事项')
      // The letter receives the matter's name and wording and the `partyRow` version of the
      // record, not just their ids. `contnet` is spelled this way in the data and in the contract,
      // so both must change together.
      writeLetter(line, caller.who(), fields, {
        detail_id_arr: partyRow(row),
        entrust_id_name: matter.name,
        entrust_id_contnet: matter.contnet,
      })
      note(row, caller.who(), '签署了安装维修确认书')
    },
  ),
}

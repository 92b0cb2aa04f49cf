import type { Target } from '@/platform/addresses'
import { portraitImg } from '@/settings'
import { dateText, timeText } from '@/utils/dates'
import { asSent, beside, listOf, split, txt, withUnit } from '@/utils/text'
import { keepingBy, keepingKinds } from '../keepingKinds'
import { listingKindOf, officeOf, type RecordKindName } from '../kinds'
import { layoutText, listingName, type Rooms } from '../listings'
import { OwnershipTab } from '../office/rights'
import type { NoteLineName } from './lines'
import type { TableContent } from './NumberedTable.vue'
import type { PartyContent } from './PartyCard.vue'
import { isWaiting, NoteStatus, plainState, type State } from './status'

type Text = string | number | null | undefined

/** A record of the deal, with its screen in the back office. */
export interface Party {
  card: PartyContent
  target?: Target
}

/** A title with what stands under it: a text, which may be a link, a record's card, or pictures. */
interface Field {
  title: string
  text?: Text
  target?: Target
  party?: Party
  images?: string[]
}

/** A note as its screen shows it, from top to bottom. */
export interface NoteDetails {
  by: Text
  state: State
  parties: Party[]
  fields: Field[]
  tables: { title: string; caption?: string; table?: TableContent }[]
}

type Texts = Record<string, Text>
type Row = { id: number; images?: string | string[] | null } & Texts
type Listing = Parameters<typeof listingName>[0] & Rooms & Row

interface RoleReply {
  commission?: Texts | null
  house?: Listing | null
  job?: Row | null
  payment?: Texts[] | null
  draw?: Texts[] | null
}
type NamedReply = Texts &
  Partial<Record<'info_arr' | 'info_arr_man' | 'info_arr_woman' | 'info_custom_arr' | 'info_visitor_arr', Row | null>> &
  Partial<Record<'basic_information' | 'commission_information', Texts[] | null>>

const cover = ({ images }: Pick<Row, 'images'>): string | null => (Array.isArray(images) ? images : split(images))[0] ?? null
const minute = (seconds: Text): string => (Number(seconds) ? timeText(seconds) : '')
const sideOf = (type: Text, [first, other]: [string, string]) => (Number(type) === 1 ? first : other)
const inCompany = (kind: RecordKindName, id: Text): Target | undefined => (id ? officeOf(kind, id, OwnershipTab.company) : undefined)

const field = (title: string, text: Text): Field => ({ title, text })
const pictures = (note: Texts): Field => ({ title: '图片', images: split(asSent(note.images)) })
const remark = (note: Texts): Field[] => (isWaiting(note.status) ? [] : [field('审批备注', note.operate_notes)])

// The lines whose roles have numbers

function byRole(
  { commission, payment, draw }: RoleReply,
  sides: [string, string],
  money: string,
  parties: (note: Texts) => Field[],
): NoteDetails {
  const note = commission ?? {}
  return {
    by: note.record_id_name,
    state: { ...plainState(note.status), tone: 'warn' },
    parties: [],
    fields: [
      field('收款具体日期', Number(note.date_time) ? dateText(note.date_time) : ''),
      ...remark(note),
      ...parties(note),
      field('收款类别', note.income_id_name),
      field('收款方式', note.payment_type_id_name),
      field('成交交易金额', note[money] || '0'),
      field('备注', note.notes),
      pictures(note),
      field('录入时间', minute(note.createtime)),
    ],
    tables: [
      {
        title: '交款详情',
        table: {
          headings: ['', '交款类别', '交款客户', '交款事项', '交款金额', '交款备注'],
          rows: listOf(payment).map((row) => [sideOf(row.type, sides), row.name, row.matter_id_name, row.money, row.notes]),
        },
      },
      {
        title: '提成详情',
        caption: txt`佣金合计:￥${listOf(draw)[0]?.money}`,
        table: { headings: ['', '角色', '姓名', '提成(元)'], rows: listOf(draw).map((row) => [row.type_name, row.name, row.draw]) },
      },
    ],
  }
}

function listingParty(house: Listing): Party {
  const kind = listingKindOf(house.type)
  const rent = withUnit(house.rent, asSent(house.rent_unit))
  const price = kind && { sale: withUnit(house.price, '万'), rental: rent, shopTransfer: rent, newHome: '' }[kind]
  const lines = [beside(layoutText(house), house.floorage ? `${house.floorage}m²` : '')]
  return { card: { picture: cover(house), title: listingName(house), lines, price }, target: kind && inCompany(kind, house.id) }
}

const houseNote = (reply: RoleReply): NoteDetails =>
  byRole(reply, ['房源方', '客源方'], 'deal_money', (note) => [
    { title: '房源', party: reply.house?.id ? listingParty(reply.house) : undefined },
    { title: '客源', text: note.visitor_id_name, target: inCompany('houseClient', note.visitor_id) },
  ])

const jobParty = (job: Row): Party => ({
  card: { picture: cover(job), title: asSent(job.title), lines: [beside(job.recruit_company, job.recruit_name), asSent(job.address)] },
  target: inCompany('jobOrder', job.id),
})

const recruitmentNote = (reply: RoleReply): NoteDetails =>
  byRole(reply, ['招聘方', '求职方'], 'salary', (note) => [
    { title: '工作岗位', party: reply.job?.id ? jobParty(reply.job) : undefined },
    { title: '求职人', text: note.customer_resume_id_name, target: inCompany('resume', note.customer_resume_id) },
  ])

// The lines whose roles go by name

function namedState(status: Text): State {
  if (isWaiting(status)) return { text: '待审批', tone: 'warn' }
  return Number(status) === NoteStatus.approved ? { text: '审批通过', tone: 'good' } : { text: '审批不通过' }
}

const opening = (note: NamedReply): Field[] => [field('审批编号', note.code), ...remark(note)]
const closing = (note: NamedReply): Field[] => [
  ...(note.notes ? [field('备注', note.notes)] : []),
  field('录入时间', minute(note.createtime)),
]
const starter = (note: NamedReply) => field('发起人', note.nickname)
const income = (note: NamedReply) => field('收入具体日期', minute(note.time))

const table = (headings: string[], rows: unknown[][]): TableContent => ({ headings: ['/', ...headings], rows, empty: '暂无更多数据' })
const payerTable = (note: NamedReply, headings: string[], payer: (row: Texts) => Text[]) =>
  table(
    headings,
    listOf(note.basic_information).map((row) => [...payer(row), row.payment_price, row.payment_notes]),
  )
const splitTable = (note: NamedReply, headings: string[]) =>
  table(
    headings,
    listOf(note.commission_information).map((row) => [row.commission_money, row.type, row.commission_user_name, row.commission_user_price]),
  )

const installParty = (row: Row): Party => ({
  card: {
    picture: cover(row),
    title: asSent(row.title),
    service: [asSent(row.service_type), asSent(row.service_skills)],
    place: asSent(row.region),
  },
  target: inCompany('install', row.id),
})

const installNote = (note: NamedReply): NoteDetails => ({
  by: note.nickname,
  state: namedState(note.status),
  parties: note.info_arr?.id ? [installParty(note.info_arr)] : [],
  fields: [
    ...opening(note),
    starter(note),
    income(note),
    field('客户', note.custom),
    field('安装维修服务人员', note.jz_user_name),
    field('收款方式', note.pay_type),
    field('成交交易金额', txt`￥${note.price}`),
    pictures(note),
    ...closing(note),
  ],
  tables: [
    {
      title: '成交交易信息',
      table: Array.isArray(note.basic_information)
        ? payerTable(note, ['交款客户', '收入金额/元', '备注'], (row) => [row.payment_user_name])
        : undefined,
    },
    {
      title: '佣金提成情况',
      table: Array.isArray(note.commission_information) ? splitTable(note, ['佣金合计/元', '类型', '提成人', '提成/元']) : undefined,
    },
  ],
})

const customerParty = (row: Row, id: Text, lines: string[], picture = cover(row)): Party => ({
  card: { picture, title: asSent(row.name), lines },
  target: inCompany('marriage', id),
})

function matched(title: string, row: Row | null | undefined, id: Text): Field {
  if (!row?.id) return { title }
  const facts = beside(row.hun, Number(row.age) > 0 ? `${row.age}岁` : '', row.height ? `${row.height}cm` : '', row.education)
  return { title, party: customerParty(row, id, [`ID:${row.id}`, facts, `爱情宣言： ${row.love_text || '-'}`], cover(row) ?? portraitImg) }
}

function marriageNote(note: NamedReply): NoteDetails {
  const row = note.info_arr
  const facts = row ? beside(row.sex, row.hun, withUnit(row.age, '岁'), withUnit(row.height, 'cm'), row.education) : ''
  const payer = ({ type, payment_name }: Texts) => [sideOf(type, ['男方', '女方']), payment_name]
  return {
    by: note.nickname,
    state: namedState(note.status),
    parties: row?.id ? [customerParty(row, row.id, [facts, asSent(row.love_text)])] : [],
    fields: [
      ...opening(note),
      starter(note),
      income(note),
      matched('男方客户', note.info_arr_man, note.custom_id_man),
      matched('女方客户', note.info_arr_woman, note.custom_id_woman),
      field('收款方式', note.pay_type),
      field('成交交易金额', note.price),
      ...(note.images ? [pictures(note)] : []),
      ...closing(note),
    ],
    tables: [
      { title: '成交交易信息', table: payerTable(note, ['客户类型', '交款客户', '金额/元', '备注'], payer) },
      ...(Array.isArray(note.commission_information)
        ? [{ title: '佣金提成情况', table: splitTable(note, ['合计/元', '类型', '提成人', '提成/元']) }]
        : []),
    ],
  }
}

const dealKinds = ['cleaning', 'job', 'worker', 'moving', 'recycling'] as const

/** Housekeeping records open without a scope. */
function storedParties(kind: RecordKindName | undefined, row: Row | null | undefined): Party[] {
  if (!row?.id) return []
  // Jobs have no title.
  const [title = '', ...lines] = [row.title, row.publisher_name, row.service_skills].map(asSent).filter(Boolean)
  return [{ card: { picture: cover(row), title, lines }, target: kind && officeOf(kind, row.id) }]
}

function housekeepingNote(note: NamedReply): NoteDetails {
  const kind = dealKinds.find((name) => name === keepingBy('contact', note.type))
  return {
    by: note.nickname,
    state: { text: namedState(note.status).text },
    parties: [...storedParties(kind, note.info_custom_arr), ...storedParties('worker', note.info_visitor_arr)],
    fields: [
      ...opening(note),
      income(note),
      starter(note),
      field('类型', kind && keepingKinds[kind].name),
      field('客户', note.custom),
      field('家政人员', note.jz_user),
      field('收款类别', note.pay_types),
      field('收款方式', note.pay_type),
      field('成交交易金额', note.price),
      pictures(note),
      ...closing(note),
    ],
    tables: [
      { title: '成交交易信息', table: payerTable(note, ['交款客户', '金额/元', '备注'], (row) => [row.payment_name]) },
      { title: '佣金提成情况', table: splitTable(note, ['合计金额', '角色', '提成人', '提成金额']) },
    ],
  }
}

const read = {
  house: houseNote,
  recruitment: recruitmentNote,
  install: installNote,
  marriage: marriageNote,
  housekeeping: housekeepingNote,
}
export const readNote = (line: NoteLineName, reply: object): NoteDetails => read[line](reply as never)

import type { CardContent } from '@/components/RecordCard.vue'
import { layoutText, listingName, type ListingRow } from '@/pages/house/parts/listings'
import { keepingBy, keepingKinds } from '@/pages/Housekeeping/parts/kinds'
import { personText } from '@/pages/marriage/parts/profiles'
import { open } from '@/platform/screens'
import type { Fact } from '@/records/FactGrid.vue'
import { officeOf, recordKinds, type RecordKindName } from '@/records/kinds'
import { dateText, timeText } from '@/utils/dates'
import { beside, getPrice, plainNumber, split } from '@/utils/text'
import type { NoteLineName } from './lines'
import { moneyText } from './money'
import type { MoneyRow } from './MoneyRows.vue'

/** One side of a deal, with the way to its record. */
export interface Party {
  role: string
  card: CardContent
  open: () => unknown
}

/** A note as its screen shows it, whatever its line calls things. */
export interface NoteDetails {
  by: string
  status: number
  /** What the store manager said of it. */
  remark: string
  money: string
  parties: Party[]
  facts: Fact[]
  images: string
  payers: MoneyRow[]
  /** The whole commission. */
  commission?: string
  shares: MoneyRow[]
}

// Replies. Each line has a few fields of its own.

type Text = string | number | null | undefined
type Row = { id: number; images?: string | string[] | null } & Record<string, Text | string[]>
type Note = Record<string, Text>

interface RoleReply {
  commission: Note
  house?: ListingRow | null
  job?: Row | null
  payment?: { type: Text; name: Text; matter_id_name: Text; money: string; notes: Text }[] | null
  draw?: { money: string; type_name: Text; name: Text; draw: string }[] | null
}
type NamedReply = Note & {
  info_arr?: Row | null
  info_arr_man?: Row | null
  info_arr_woman?: Row | null
  info_custom_arr?: Row | null
  info_visitor_arr?: Row | null
  basic_information?: (Note & { payment_price: string })[] | null
  commission_information?: { commission_money: string; type: Text; commission_user_name: Text; commission_user_price: string }[] | null
}

const text = (value: unknown): string => String(value ?? '')
const cover = ({ images }: Pick<Row, 'images'>): string | null => (Array.isArray(images) ? images : split(images))[0] ?? null
/** Some lines ask for the day alone. */
const time = (value: Text): string => (Number(value) ? timeText(value!).replace(/ 00:00$/, '') : '')

function party(role: string, kind: RecordKindName, id: unknown, card: CardContent): Party {
  const [route, query] = recordKinds[kind].office
  return { role, card, open: () => open(route, { ...query, id: text(id) }) }
}

// The lines whose roles have numbers

function byRole({ commission, payment, draw }: RoleReply, sides: [string, string], parties: Party[]): NoteDetails {
  return {
    by: text(commission.record_id_name),
    status: Number(commission.status),
    remark: text(commission.operate_notes),
    money: moneyText(commission.deal_money ?? commission.salary),
    parties,
    facts: [
      { label: '收款日期', value: Number(commission.date_time) ? dateText(commission.date_time!) : '' },
      { label: '收款类别', value: commission.income_id_name },
      { label: '收款方式', value: commission.payment_type_id_name },
      { label: '录入时间', value: time(commission.createtime) },
      { label: '备注', value: commission.notes, wide: true },
    ],
    images: text(commission.images),
    payers: (payment ?? []).map(({ type, name, matter_id_name, money, notes }) => ({ name: text(name), about: [sides[Number(type) === 1 ? 0 : 1], text(matter_id_name), text(notes)], amount: money })),
    commission: draw?.[0]?.money,
    shares: (draw ?? []).map(({ name, type_name, draw: amount }) => ({ name: text(name), about: [text(type_name)], amount })),
  }
}

/** A new home has no one price. */
const listingPrice = ({ type, price, rent, rent_unit = '' }: ListingRow): string => ['', `${getPrice(price)}万`, getPrice(rent) + rent_unit, '', getPrice(rent) + rent_unit][type] ?? ''

function houseNote(reply: RoleReply): NoteDetails {
  const { commission, house } = reply
  const parties = [party('客源', 'houseClient', commission.visitor_id, { title: text(commission.visitor_id_name) })]
  if (house) {
    const [route, query] = officeOf(1, house.type) ?? []
    const card = { picture: split(house.images)[0] ?? null, title: listingName(house), lines: [beside(layoutText(house), house.floorage && `${plainNumber(house.floorage)}m²`)], price: listingPrice(house) }
    parties.unshift({ role: '房源', card, open: () => route && open(route, { ...query, id: house.id }) })
  }
  return byRole(reply, ['房源方', '客源方'], parties)
}

function recruitmentNote(reply: RoleReply): NoteDetails {
  const { commission, job } = reply
  const parties = [party('求职人', 'resume', commission.customer_resume_id, { title: text(commission.customer_resume_id_name) })]
  if (job?.id) {
    const lines = [beside(text(job.recruit_company), text(job.recruit_name)), text(job.address).replaceAll('/', '')]
    parties.unshift(party('工作岗位', 'job', job.id, { picture: cover(job), title: text(job.title), lines }))
  }
  return byRole(reply, ['招聘方', '求职方'], parties)
}

// The lines whose roles go by their names

const methodFacts = (note: NamedReply): Fact[] => [
  { label: '收入日期', value: time(note.time) },
  { label: '收款方式', value: note.pay_type },
]
function byName(note: NamedReply, parties: Party[], facts: Fact[], sides?: [string, string]): NoteDetails {
  return {
    by: text(note.nickname),
    status: Number(note.status),
    remark: text(note.operate_notes),
    money: moneyText(note.price),
    parties,
    facts: [
      { label: '审批编号', value: note.code },
      { label: '录入时间', value: time(note.createtime) },
      ...methodFacts(note),
      ...facts,
      { label: '备注', value: note.notes, wide: true },
    ],
    images: text(note.images),
    payers: (note.basic_information ?? []).map((row) => ({
      name: text(row.payment_name ?? row.payment_user_name),
      about: [sides?.[Number(row.type) === 1 ? 0 : 1], text(row.payment_notes)],
      amount: row.payment_price,
    })),
    commission: note.commission_information?.[0]?.commission_money,
    shares: (note.commission_information ?? []).map((row) => ({ name: text(row.commission_user_name), about: [text(row.type)], amount: row.commission_user_price })),
  }
}

function installNote(note: NamedReply): NoteDetails {
  const row = note.info_arr
  const lines = row ? [beside(text(row.service_type), text(row.service_skills)), text(row.region).replaceAll('/', '')] : []
  return byName(note, row ? [party('服务对象', 'install', row.id, { picture: cover(row), title: text(row.title), lines })] : [], [
    { label: '客户', value: note.custom },
    { label: '安装维修服务人员', value: note.jz_user_name },
  ])
}

function marriageNote(note: NamedReply): NoteDetails {
  const person = (role: string, row: Row | null | undefined): Party[] =>
    row
      ? [party(role, 'marriage', row.id, { picture: cover(row), title: text(row.name), lines: [personText(row as never), `爱情宣言：${text(row.love_text) || '-'}`], tags: [`ID:${row.id}`] })]
      : []
  return byName(note, [...person('客户', note.info_arr), ...person('男方客户', note.info_arr_man), ...person('女方客户', note.info_arr_woman)], [], ['男方', '女方'])
}

function housekeepingNote(note: NamedReply): NoteDetails {
  const kind = keepingBy('contact', note.type)
  const record = { cleaning: 'cleaning', job: 'housework', worker: 'worker', moving: 'moving', recycling: 'recycling' } as const
  const card = (row: Row): CardContent => ({ picture: cover(row), title: text(row.title || row.publisher_name), lines: [text(row.title && row.publisher_name), text(row.service_skills)] })
  const { info_custom_arr: served, info_visitor_arr: worker } = note
  return byName(
    note,
    [
      ...(served?.id ? [party('服务对象', record[kind as 'job'] ?? 'housework', served.id, card(served))] : []),
      ...(worker?.id ? [party('家政人员', 'worker', worker.id, card(worker))] : []),
    ],
    [
      { label: '类型', value: kind && keepingKinds[kind].name },
      { label: '收款类别', value: note.pay_types },
      { label: '客户', value: note.custom },
      { label: '家政服务人员', value: note.jz_user },
    ],
  )
}

const read = { house: houseNote, recruitment: recruitmentNote, install: installNote, marriage: marriageNote, housekeeping: housekeepingNote }
export const readNote = (line: NoteLineName, reply: unknown): NoteDetails => read[line](reply as never)

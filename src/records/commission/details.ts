import type { CardContent } from '@/components/RecordCard.vue'
import { keepingBy, keepingKinds } from '../keepingKinds'
import { open } from '@/platform/screens'
import type { Fact } from '../FactGrid.vue'
import { listingKindOf, officeOf, recordKinds, type RecordKindName } from '../kinds'
import { dateText, timeText } from '@/utils/dates'
import { beside, getPrice, plainNumber, split } from '@/utils/text'
import { layoutText, listingName, type Rooms } from '../listings'
import { OwnershipTab } from '../office/rights'
import type { NoteLineName } from './lines'
import { moneyText, type Headings, type MoneyRow } from './money'

/** One side of a deal, with the way to its record. */
export interface Party {
  role: string
  card: CardContent
  open: () => unknown
}

export interface MoneyTable {
  title: string
  headings: Headings
  rows: MoneyRow[]
  /** The whole commission. */
  whole?: string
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
  /** Who paid, and who gets what. */
  tables: MoneyTable[]
}

// Replies. Each line has a few fields of its own.

type Text = string | number | null | undefined
type Row = { id: number; images?: string | string[] | null } & Record<string, Text | string[]>
type Note = Record<string, Text>
type ListingRow = Parameters<typeof listingName>[0] &
  Rooms & { id: number; type: number; images?: string; rent_unit?: string } & Record<'price' | 'rent' | 'floorage', Text>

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
const time = (value: Text): string => (Number(value) ? timeText(value!) : '')
const sideOf = (type: Text, sides?: [string, string]) => sides?.[Number(type) === 1 ? 0 : 1]

const opens = (kind: RecordKindName, id: unknown) => () => open(...officeOf(kind, text(id), OwnershipTab.company))
const party = (role: string, kind: RecordKindName, id: unknown, card: CardContent): Party => ({ role, card, open: opens(kind, id) })

// The lines whose roles have numbers

function byRole({ commission, payment, draw }: RoleReply, sides: [string, string], offer: Party | undefined, customer: Fact): NoteDetails {
  return {
    by: text(commission.record_id_name),
    status: Number(commission.status),
    remark: text(commission.operate_notes),
    money: moneyText(commission.deal_money ?? commission.salary),
    parties: offer ? [offer] : [],
    facts: [
      { label: '收款具体日期', value: Number(commission.date_time) ? dateText(commission.date_time!) : '' },
      customer,
      { label: '收款类别', value: commission.income_id_name },
      { label: '收款方式', value: commission.payment_type_id_name },
      { label: '备注', value: commission.notes, wide: true },
      { label: '录入时间', value: time(commission.createtime), wide: true },
    ],
    images: text(commission.images),
    tables: [
      {
        title: '交款详情',
        headings: { kind: '交款类别', name: '交款客户', matter: '交款事项', amount: '交款金额', remark: '交款备注' },
        rows: (payment ?? []).map((row) => ({
          kind: sideOf(row.type, sides),
          name: text(row.name),
          matter: text(row.matter_id_name),
          amount: row.money,
          remark: text(row.notes),
        })),
      },
      {
        title: '提成详情',
        headings: { whole: '佣金合计', kind: '角色', name: '姓名', amount: '提成(元)' },
        whole: draw?.[0]?.money,
        rows: (draw ?? []).map((row) => ({ kind: text(row.type_name), name: text(row.name), amount: row.draw })),
      },
    ],
  }
}

/** A new home has no one price. */
const listingPrice = ({ type, price, rent, rent_unit = '' }: ListingRow): string =>
  ['', `${getPrice(price)}万`, getPrice(rent) + rent_unit, '', getPrice(rent) + rent_unit][type] ?? ''

function listingParty(house: ListingRow): Party {
  const kind = listingKindOf(house.type)
  const lines = [beside(layoutText(house), house.floorage && `${plainNumber(house.floorage)}m²`)]
  const card = { picture: split(house.images)[0] ?? null, title: listingName(house), lines, price: listingPrice(house) }
  return { role: '房源', card, open: () => kind && opens(kind, house.id)() }
}

function houseNote(reply: RoleReply): NoteDetails {
  const { commission, house } = reply
  const client = { label: '客源', value: commission.visitor_id_name, open: opens('houseClient', commission.visitor_id) }
  return byRole(reply, ['房源方', '客源方'], house ? listingParty(house) : undefined, client)
}

function jobParty(job: Row): Party {
  const lines = [beside(text(job.recruit_company), text(job.recruit_name)), text(job.address).replaceAll('/', '')]
  return party('工作岗位', 'jobOrder', job.id, { picture: cover(job), title: text(job.title), lines })
}

function recruitmentNote(reply: RoleReply): NoteDetails {
  const { commission, job } = reply
  const seeker = { label: '求职人', value: commission.customer_resume_id_name, open: opens('resume', commission.customer_resume_id) }
  return byRole(reply, ['招聘方', '求职方'], job?.id ? jobParty(job) : undefined, seeker)
}

// The lines whose roles go by their names

/** What a line shows of its own, and its headings where they aren't the usual ones. */
interface Own {
  parties: Party[]
  facts: Fact[]
  sides?: [string, string]
  payers?: Headings
  shares: Headings
}
const starter = (note: NamedReply): Fact => ({ label: '发起人', value: note.nickname })
const income = (note: NamedReply): Fact => ({ label: '收入具体日期', value: time(note.time) })

function byName(note: NamedReply, { parties, facts, sides, payers, shares }: Own): NoteDetails {
  return {
    by: text(note.nickname),
    status: Number(note.status),
    remark: text(note.operate_notes),
    money: moneyText(note.price),
    parties,
    facts: [
      { label: '审批编号', value: note.code },
      ...facts,
      { label: '收款方式', value: note.pay_type },
      ...(note.notes ? [{ label: '备注', value: note.notes, wide: true }] : []),
      { label: '录入时间', value: time(note.createtime), wide: true },
    ],
    images: text(note.images),
    tables: [
      {
        title: '成交交易信息',
        headings: { name: '交款客户', amount: '金额/元', remark: '备注', ...payers },
        rows: (note.basic_information ?? []).map((row) => ({
          kind: sideOf(row.type, sides),
          name: text(row.payment_name ?? row.payment_user_name),
          amount: row.payment_price,
          remark: text(row.payment_notes),
        })),
      },
      {
        title: '佣金提成情况',
        headings: { kind: '类型', name: '提成人', amount: '提成/元', ...shares },
        whole: note.commission_information?.[0]?.commission_money,
        rows: (note.commission_information ?? []).map((row) => ({
          kind: text(row.type),
          name: text(row.commission_user_name),
          amount: row.commission_user_price,
        })),
      },
    ],
  }
}

function installNote(note: NamedReply): NoteDetails {
  const row = note.info_arr
  const lines = row ? [beside(text(row.service_type), text(row.service_skills)), text(row.region).replaceAll('/', '')] : []
  return byName(note, {
    parties: row ? [party('服务对象', 'install', row.id, { picture: cover(row), title: text(row.title), lines })] : [],
    facts: [starter(note), income(note), { label: '客户', value: note.custom }, { label: '安装维修服务人员', value: note.jz_user_name }],
    payers: { amount: '收入金额/元' },
    shares: { whole: '佣金合计/元' },
  })
}

function marriageNote(note: NamedReply): NoteDetails {
  function person(role: string, row: Row | null | undefined, id: unknown, sex?: unknown): Party[] {
    if (!row) return []
    const lines = [
      beside(
        text(sex),
        text(row.hun),
        Number(row.age) ? `${Math.trunc(Number(row.age))}岁` : '',
        row.height ? `${text(row.height)}cm` : '',
        text(row.education),
      ),
      `爱情宣言：${text(row.love_text) || '-'}`,
    ]
    return [party(role, 'marriage', id ?? row.id, { picture: cover(row), title: text(row.name), lines, tags: [`ID:${row.id}`] })]
  }
  return byName(note, {
    parties: [
      ...person('客户', note.info_arr, note.info_arr?.id, note.info_arr?.sex),
      ...person('男方客户', note.info_arr_man, note.custom_id_man),
      ...person('女方客户', note.info_arr_woman, note.custom_id_woman),
    ],
    facts: [starter(note), income(note)],
    sides: ['男方', '女方'],
    payers: { kind: '客户类型' },
    shares: { whole: '合计/元' },
  })
}

function housekeepingNote(note: NamedReply): NoteDetails {
  const kind = keepingBy('contact', note.type)

  const card = (row: Row): CardContent => ({
    picture: cover(row),
    title: text(row.title || row.publisher_name),
    lines: [text(row.title && row.publisher_name), text(row.service_skills)],
  })
  const { info_custom_arr: served, info_visitor_arr: worker } = note
  return byName(note, {
    parties: [
      ...(served?.id ? [party('服务对象', kind && kind in recordKinds ? (kind as RecordKindName) : 'job', served.id, card(served))] : []),
      ...(worker?.id ? [party('家政人员', 'worker', worker.id, card(worker))] : []),
    ],
    facts: [
      income(note),
      starter(note),
      { label: '类型', value: kind && keepingKinds[kind].name },
      { label: '客户', value: note.custom },
      { label: '家政人员', value: note.jz_user },
      { label: '收款类别', value: note.pay_types },
    ],
    shares: { whole: '合计金额', kind: '角色', amount: '提成金额' },
  })
}

const read = {
  house: houseNote,
  recruitment: recruitmentNote,
  install: installNote,
  marriage: marriageNote,
  housekeeping: housekeepingNote,
}
export const readNote = (line: NoteLineName, reply: unknown): NoteDetails => read[line](reply as never)

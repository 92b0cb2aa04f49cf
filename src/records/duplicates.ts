import { beCurrent } from '@/api/client'
import type { CardContent } from '@/components/RecordCard.vue'
import { custom, type FormRow } from '@/forms/rows'
import type { Target } from '@/platform/addresses'
import { store } from '@/store/session'
import { dateText } from '@/utils/dates'
import { asSent, beside, joined, perUnit, plainNumber, split, txt, withUnit } from '@/utils/text'
import { keepingBy } from './keepingKinds'
import { listingKindOf, officeOf } from './kinds'
import { listingName } from './listings'
import RepeatPhone from './RepeatPhone.vue'

/** The lookup of a line's records that already have a phone number, and the look of its dialog. */
export interface Duplicates<Row = Record<string, unknown>> {
  find: (phone: string) => Promise<{ data?: Row[] | null } | null>
  /** Milliseconds without typing before the lookup; without it every change is looked up at once. */
  pause?: number
  /** The count under the title. */
  total?: (count: number) => string
  /** Shows the first record alone. */
  firstOnly?: boolean
  /** "取消录入" only closes the dialog. */
  keepsPhone?: boolean
  /** The toast for an emptied input. */
  emptied?: string
  /** Read: `picture` (null for the placeholder), `title`, `price`, `lines`, and `tags` as last lines in the accent colour. */
  card: (row: Row) => CardContent
  /** Opens the record of a tapped card. */
  open?: (row: Row) => Target | undefined
}

/** The phone row of an agent's entry form: warns when other records already have the number. */
export const uniquePhone = <Row>(
  field: string,
  label: string,
  duplicates: Duplicates<Row>,
  options: Parameters<typeof custom>[3] = {},
): FormRow => custom(field, label, RepeatPhone, { ...options, props: { duplicates, ...options.props } })

type Value = string | number | null | undefined
/** A record as a lookup returns it. */
export type FoundRow = { id: number; images?: string | null } & Record<string, Value>

const total = (count: number) => `共计：${count}记录`

/** The record's author or place, and the day of its entry. */
export const entryLine = (first: Value, createtime: Value): string => beside(first, `${dateText(createtime)}录入`)

/** "3室2厅1卫". The number 0 counts as missing, the text "0" does not. */
export const roomCounts = ({ room, hall, kitchen, toilet }: FoundRow): string =>
  Object.entries({ 室: room, 厅: hall, 厨: kitchen, 卫: toilet })
    .map(([word, count]) => (count ? `${count}${word}` : ''))
    .join('')

/** The tab under which a broker's record opens: 1 for the user's own, 3 for the company's. */
export const ownershipTab = (publisher: Value): number => (store.user && String(publisher) === String(store.user.uid) ? 1 : 3)

const fee = (row: FoundRow) => perUnit(row.fees, row.mesure)

/** Head line, accent text and further lines of a housekeeping record, by the kind that the form enters. */
const keepingTexts: Record<number, (row: FoundRow) => Value[]> = {
  1: (row) => [row.title, fee(row), row.service_type, row.service_skills],
  2: (row) => [row.service_type, withUnit(row.salary, '/月'), row.service_skills],
  3: (row) => [row.title, row.service_time, row.service_type, row.service_commitment],
  4: (row) => [row.service_type, fee(row), row.service_skills, joined(' ', row.che_type, row.service_time)],
  5: (row) => [
    row.service_type,
    txt`${row.salary_min}~${row.salary_max}/月`,
    row.service_skills,
    joined(' ', row.jobtime, row.jobtime_a, row.jobtime_b),
  ],
}

export const keepingDuplicates = (type: number): Duplicates<FoundRow> => ({
  find: (phone) => beCurrent('api/jzs/get_repeat_jz', { phone, type, pagenum: 10_000 }),
  pause: 50,
  total,
  card: (row) => {
    const [title = '', price, ...lines] = keepingTexts[type]!(row).map(asSent)
    return {
      picture: split(row.images)[0],
      title,
      price,
      lines: [...lines, entryLine(row.publisher_name, row.createtime)],
      tags: [asSent(row.salary_name)],
    }
  },
  open: ({ id }) => officeOf(keepingBy('release', type) as 'job', id),
})

export const marriageDuplicates: Duplicates<FoundRow & { images_text?: string[] | null }> = {
  find: (phone) => beCurrent('api/hy/get_repeat_hy', { phone, pagenum: 10_000 }),
  pause: 50,
  total,
  card: (row) => ({
    picture: (row.images && row.images_text?.[0]) || null,
    title: asSent(row.name),
    price: txt`${row.age}岁`,
    lines: [beside(row.sex, row.education, row.love_text, row.hun, `${row.height || '-'} cm`), asSent(row.love_text)],
  }),
  open: ({ id }) => officeOf('marriage', id),
}

export const installDuplicates: Duplicates<FoundRow> = {
  find: (phone) => beCurrent('api/az/get_repeat', { phone, page: 1, pagenum: 10_000 }),
  pause: 50,
  total,
  card: (row) => ({
    picture: split(row.images)[0],
    title: asSent(row.title),
    price: fee(row),
    lines: [
      joined(' ', row.service_type, row.service_skills),
      joined(' ', row.publisher_name, row.publisher_phone),
      entryLine(row.region, row.createtime),
    ],
  }),
  open: ({ id }) => officeOf('install', id),
}

export const findListings = (pagenum: number) => (phone: string) =>
  beCurrent<{ data?: FoundRow[] } | null>('api/fwfwagent/get_repeat_house', { phone, pagenum })

/** Listings of the broker's company that name an owner with this phone. */
export const listingDuplicates: Duplicates<FoundRow> = {
  find: findListings(100),
  total: (count) => `共计房源：${count}套`,
  card: (row) => ({
    picture: split(row.images)[0] ?? null,
    title: listingName({ house_type_id_name: asSent(row.house_type_id_name), rq_name: asSent(row.rq_id_name), title: asSent(row.title) }),
    price: [2, 4].includes(Number(row.type)) ? perUnit(row.rent, row.rent_unit) : withUnit(row.price, '万'),
    lines: [joined(' ', roomCounts(row), row.region, `${plainNumber(row.floorage)}平`), entryLine(row.publisher_name, row.createtime)],
  }),
  open: ({ id, type, publisher }) => {
    const kind = listingKindOf(type)
    return kind && officeOf(kind, id, ownershipTab(publisher))
  },
}

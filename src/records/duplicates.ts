import { beCurrent } from '@/api/client'
import type { PagedList } from '@/api/types'
import type { CardContent } from '@/components/RecordCard.vue'
import { custom, type FormRow } from '@/forms/rows'
import type { Target } from '@/platform/screens'
import { store } from '@/store/session'
import { dateText } from '@/utils/dates'
import { plainNumber, split } from '@/utils/text'
import { keepingBy, keepingKinds } from './keepingKinds'
import { listingKindOf, officeOf } from './kinds'
import RepeatPhone from './RepeatPhone.vue'

/** `DuplicatePhoneCheck`: how a line finds the records that carry a phone already, and shows them. */
export interface Duplicates<Row = Record<string, unknown>> {
  find: (phone: string) => Promise<PagedList<Row>>
  /** How many were found, in the words of the line. */
  total: (count: number) => string
  /** Said when the number is taken out of its field. */
  emptied?: string
  card: (row: Row) => CardContent
  open: (row: Row) => Target
}

/** The phone of an agent's entry form: warns when other records carry it already. */
export const uniquePhone = <Row>(
  field: string,
  label: string,
  duplicates: Duplicates<Row>,
  options: Parameters<typeof custom>[3] = {},
): FormRow => custom(field, label, RepeatPhone, { ...options, props: { duplicates, ...options.props } })

/** A record as the lookups of the lines give it. */
interface FoundRow {
  id: number
  images?: string
  createtime: number
  [fact: string]: unknown
}
const total = (count: number) => `共计：${count}记录`
const entered = (row: FoundRow) => `${dateText(row.createtime)}录入`

/** The facts that are there, with something between them. */
const facts = (row: FoundRow, names: string, between = ' ') =>
  names
    .split(' ')
    .map((name) => row[name])
    .filter((fact) => fact !== undefined && fact !== null && fact !== '')
    .join(between)

/** What the housekeeping forms enter, by `ReleaseKind`: the title, the price, and the lines between. */
const keepingCards: Record<number, (row: FoundRow) => Pick<CardContent, 'title' | 'price' | 'lines'>> = {
  1: (row) => ({
    title: facts(row, 'title'),
    price: facts(row, 'fees mesure', '/'),
    lines: [facts(row, 'service_type'), facts(row, 'service_skills')],
  }),
  2: (row) => ({ title: facts(row, 'service_type'), price: `${facts(row, 'salary')}/月`, lines: [facts(row, 'service_skills')] }),
  3: (row) => ({
    title: facts(row, 'title'),
    price: facts(row, 'service_time'),
    lines: [facts(row, 'service_type'), facts(row, 'service_commitment')],
  }),
  4: (row) => ({
    title: facts(row, 'service_type'),
    price: facts(row, 'fees mesure', '/'),
    lines: [facts(row, 'service_skills'), facts(row, 'che_type service_time')],
  }),
  5: (row) => ({
    title: facts(row, 'service_type'),
    price: `${facts(row, 'salary_min salary_max', '~')}/月`,
    lines: [facts(row, 'service_skills'), facts(row, 'jobtime jobtime_a jobtime_b')],
  }),
}

export const keepingDuplicates = (type: number): Duplicates<FoundRow> => ({
  find: (phone) => beCurrent('api/jzs/get_repeat_jz', { phone, type, pagenum: 10_000 }),
  total,
  card: (row) => {
    const card = keepingCards[type]!(row)
    return {
      ...card,
      picture: split(row.images)[0] ?? null,
      lines: [...card.lines!, facts(row, 'publisher_name')],
      tags: [facts(row, 'salary_name'), entered(row)],
    }
  },
  open: ({ id }) =>
    type === keepingKinds.worker.release
      ? ['/pages/Housekeeping/broker/details', { id, type }]
      : ['/pages/Housekeeping/broker/details1', { id, type: 1, uid: keepingKinds[keepingBy('release', type) as 'job'].office }],
})

export const marriageDuplicates: Duplicates<FoundRow & { images_text?: string[] }> = {
  find: (phone) => beCurrent('api/hy/get_repeat_hy', { phone, pagenum: 10_000 }),
  total,
  card: (row) => ({
    picture: (row.images && row.images_text?.[0]) || null,
    title: facts(row, 'name'),
    price: row.age ? `${String(row.age)}岁` : '',
    lines: [facts(row, 'sex education hun'), row.height ? `${String(row.height)} cm` : '', facts(row, 'love_text')],
  }),
  open: ({ id }) => ['/pages/matchmaker/details', { id }],
}

export const installDuplicates: Duplicates<FoundRow> = {
  find: (phone) => beCurrent('api/az/get_repeat', { phone, page: 1, pagenum: 10_000 }),
  total,
  card: (row) => ({
    picture: split(row.images)[0] ?? null,
    title: facts(row, 'title'),
    price: facts(row, 'fees mesure', '/'),
    lines: [facts(row, 'service_type service_skills'), facts(row, 'publisher_name publisher_phone'), facts(row, 'region')],
    tags: [entered(row)],
  }),
  open: ({ id }) => ['/pages/maintenance/details', { id }],
}

const rooms = { room: '室', hall: '厅', kitchen: '厨', toilet: '卫' }
/** What has no community of its own is known by its title. */
const titled = ['厂房', '仓库', '土地', '商铺', '']

/** Listings of the broker's company that name an owner with this phone. */
export const listingDuplicates: Duplicates<FoundRow & { type: number }> = {
  find: (phone) => beCurrent('api/fwfwagent/get_repeat_house', { phone, pagenum: 1000 }),
  total: (count) => `共计房源：${count}套`,
  card: (row) => ({
    picture: split(row.images)[0] ?? null,
    title: facts(row, titled.includes(facts(row, 'house_type_id_name')) ? 'title' : 'rq_id_name'),
    price: row.type === 2 || row.type === 4 ? facts(row, 'rent rent_unit', '/') : `${facts(row, 'price')}万`,
    lines: [
      Object.entries(rooms)
        .filter(([count]) => facts(row, count))
        .map(([count, word]) => `${facts(row, count)}${word}`)
        .join(''),
      `${plainNumber(facts(row, 'floorage'))}平 ${facts(row, 'region')}`,
    ],
    tags: [facts(row, 'publisher_name'), entered(row)],
  }),
  open: ({ id, type, publisher }) => officeOf(listingKindOf(type) ?? 'sale', id, String(publisher) === String(store.user?.uid) ? 1 : 3),
}

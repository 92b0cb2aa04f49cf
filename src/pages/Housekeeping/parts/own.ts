import type { CardContent } from '@/components/RecordCard.vue'
import { ownerActions, type Publication } from '@/records/publications'
import { feeText, split } from '@/utils/text'
import { salaryText, wageText, type KeepingRow } from './cards'
import type { FormKind } from './forms/asked'
import { keepingKinds } from '@/records/keepingKinds'
import type { Route } from '@/routes'

/** A customer's own publication, of the kind that the list shows. */
export type OwnRow = KeepingRow & Publication & { images?: string | string[] }

/** The form in which each kind is published, and changed with its `id`. */
const forms: Record<FormKind, Route> = {
  cleaning: '/pages/Housekeeping/release/make/addclearing',
  worker: '/pages/Housekeeping/release/make/addusers',
  recycling: '/pages/Housekeeping/release/make/addwaste',
  moving: '/pages/Housekeeping/release/make/addmove',
  job: '/pages/Housekeeping/release/make/work',
}
export const publishedKinds = Object.keys(forms) as FormKind[]

const prices: Record<FormKind, (row: OwnRow) => string> = {
  cleaning: feeText,
  moving: feeText,
  worker: salaryText,
  recycling: () => '',
  job: (row) => (row.salary_min && row.salary_max ? wageText(row, '-') : ''),
}

export const ownCard = (kind: FormKind, row: OwnRow): CardContent => ({
  picture: [row.images].flat()[0] || null,
  title: String((kind !== 'job' && row.title) || row.service_type || keepingKinds[kind].name),
  lines: [split(String(row.service_skills ?? '')).join(' '), [row.region].flat().join('')],

  price: prices[kind](row),
})

export const ownActions = (kind: FormKind) => {
  const type = keepingKinds[kind].release
  return ownerActions<OwnRow>({
    edit: ({ id }) => [forms[kind], { id }],
    withdraw: ({ id }) => ['api/jz/my_release_sold_out', { id, type }],
    remove: ({ id }) => ['api/jz/my_release_del', { id, type }],
  })
}

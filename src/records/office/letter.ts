import { shallowRef } from 'vue'
import type { Option } from '@/api/types'
import { sameId, type Options } from '@/components/options'
import type { CardContent } from '@/components/RecordCard.vue'
import { custom, day, picker, type FormRow } from '@/forms/rows'
import { listOf } from '@/utils/text'
import CardField from './CardField.vue'
import StatementField from './StatementField.vue'

/**
 * The rows of the letter that a customer signs about an arranged matter. They stand in the
 * letters of all lines; each line adds its parties, `sign('autograph_images')`, photos and notes.
 */
export const letterDay = (field = 'datetime'): FormRow => day(field, '日期', { minutes: true, required: '请选择日期' })

export const matter = (options: Options): FormRow => picker('entrust_id', '委托事项', options, { required: '请选择委托事项' })

/** The fees and terms of the chosen matter, as rich text. */
export const statement = (find: (matter: number | string) => Promise<string>): FormRow =>
  custom('statement', '收费标准及声明', StatementField, { fields: ['entrust_id'], props: { find }, below: true })

export type Matter = Option & { contnet: string }

/**
 * Both, for lines whose matters carry their terms. These are folded, and have no row where there are none.
 * A letter that starts with a matter hands in the `matters` that it took it from.
 */
export function matterRows(ask: () => Promise<Matter[]>, matters = shallowRef<Matter[]>([])): FormRow[] {
  const termsOf = (chosen: unknown) => matters.value.find(({ id }) => sameId(id, chosen))?.contnet ?? ''
  const terms = statement(async (chosen) => termsOf(chosen))
  return [
    matter(async () => (matters.value = listOf(await ask()))),
    { ...terms, props: { ...terms.props, folded: true }, shown: ({ entrust_id }) => !!termsOf(entrust_id) },
  ]
}

/** The card of the record that the row above has chosen. */
export const cardRow = (card: () => CardContent | undefined): FormRow =>
  custom('card', '', CardField, { block: true, tells: true, props: { card } })

/** The rows with every label above its control. */
export const stacked = (rows: FormRow[]): FormRow[] => rows.map((row) => ({ ...row, below: true }))

declare module '@/api/endpoints' {
  interface Replies {
    'api/jzs/weiTuos': Matter[] | null
  }
}

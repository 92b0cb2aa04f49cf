import { markRaw, type Component } from 'vue'
import { sameId, type Options } from '@/components/options'
import Gour from '@/components/Gour.vue'
import OptionPicker from '@/components/OptionPicker.vue'
import Photo from '@/components/Photo.vue'
import PickRegions from '@/components/PickRegions.vue'
import SignInput from '@/components/SignInput.vue'
import TimeA from '@/components/TimeA.vue'
import TimeSlot from '@/components/TimeSlot.vue'
import type { ServiceUpload } from '@/utils/upload'
import ChoiceField, { type Choosable } from './fields/ChoiceField.vue'
import LongTextField from './fields/LongTextField.vue'
import PlaceField from './fields/PlaceField.vue'
import RecordField from './fields/RecordField.vue'
import RichField from './fields/RichField.vue'
import SaidField from './fields/SaidField.vue'
import TextField from './fields/TextField.vue'

/** The values of a form, by the names of the request's fields. */
export type FormRecord = Record<string, unknown>

/** Fields that start as the empty text, by their names: `empty('room hall')`. */
export const empty = (fields: string): Record<string, string> =>
  Object.fromEntries(
    fields
      .trim()
      .split(/\s+/)
      .map((field) => [field, '']),
  )

/** Fields that are sent only once the user has set them; `fill` leaves them out. */
export const unset = (fields: string): FormRecord => Object.fromEntries(Object.keys(empty(fields)).map((field) => [field, undefined]))

/** A validation error: its field and its toast. */
export interface Gap {
  field: string
  message: string
}
/** A validation that spans several fields. */
export type Check<R extends FormRecord = FormRecord> = (record: R) => Gap | undefined

/** A row of a form as data. Small functions below write one; a form is a list of them. */
export interface FormRow {
  label: string
  /** The field that the row edits and by which its check finds it. */
  field: string
  /** A row of several fields hands its control all of them as one record. */
  fields?: string[]
  control: Component
  props?: Record<string, unknown>
  /** The caption of the choice is kept beside the record, in the form's `names`, under the field's name and `_name`. */
  named?: boolean
  /** The caption is written into the record as well. */
  sendsCaption?: boolean
  /** Carries the red mark. */
  marked?: boolean
  /** The toast for an empty field; such a row is marked unless `marked` says otherwise. */
  required?: string
  /** Tests whether the required value is missing, in place of the form's test. */
  missing?: (value: unknown) => boolean
  /** In place of `required`, for a row that asks for several things. */
  check?: Check
  /** The mark and the check hold only while the service's flag of this name is 1. */
  flag?: string
  shown?: (record: FormRecord) => boolean
  /** The field that a new choice empties, because it belongs to the old one. */
  clears?: string
  /** The row edits no field of the record: it only shows something. */
  tells?: boolean

  /** Wide controls stand under their label. */
  below?: boolean
  /** Stands on one line with its neighbours: how many share it. */
  sharing?: number
  /** The control stands for several rows and draws their frames itself. */
  block?: boolean
}

export type RowOptions = Partial<Omit<FormRow, 'label' | 'field' | 'control'>>

function row(control: Component, field: string, label: string, props: Record<string, unknown>, options: RowOptions): FormRow {
  return { field, label, control: markRaw(control), ...options, props: { ...props, ...options.props } }
}

interface TextOptions extends RowOptions {
  placeholder?: string
  max?: number
  /** Behind the value: m², 万, 元. */
  unit?: string
}
const typed =
  (mode: 'text' | 'digits' | 'decimal') =>
  (field: string, label: string, { placeholder, max, unit, ...options }: TextOptions = {}): FormRow =>
    row(TextField, field, label, { mode, placeholder, max, unit }, options)

export const text = typed('text')
/** Whole numbers and telephone numbers. */
export const digits = typed('digits')
export const decimal = typed('decimal')

/** Gives this length limit to the one-line inputs that have none of their own. */
export const atMost = (max: number, rows: readonly FormRow[]): FormRow[] =>
  rows.map((one) => (one.control === TextField ? { ...one, props: { ...one.props, max: one.props?.max ?? max } } : one))

/** Several lines of text. */
export const longText = (field: string, label: string, { placeholder, max, ...options }: TextOptions = {}): FormRow =>
  row(LongTextField, field, label, { placeholder, max }, { below: true, ...options })

/** The same with paragraphs, bold words and lists, as HTML. */
export const richText = (field: string, label: string, { placeholder, ...options }: TextOptions = {}): FormRow =>
  row(RichField, field, label, { placeholder }, { below: true, ...options })

/** Several numbers on one line, each with its name: `{ room: '室', hall: '厅' }`. Those with a common unit take decimals. */
export const numbers = (names: Record<string, string>, options: TextOptions = {}): FormRow[] =>
  Object.entries(names).map(([field, label], _, { length }) =>
    (options.unit ? decimal : digits)(field, label, { sharing: length, ...options }),
  )

/** Radio buttons for a few values, such as `is_shi`. */
export const choice = (field: string, label: string, options: readonly Choosable[], more: RowOptions = {}): FormRow =>
  row(ChoiceField, field, label, { options }, { missing: (value) => !options.some((option) => sameId(option.value, value)), ...more })

interface PickerOptions extends RowOptions {
  placeholder?: string
  search?: boolean
  /** A tap only marks; "确定" takes the choice. */
  confirmed?: boolean
  /** Stores names instead of ids. */
  returnName?: boolean
}
/** One entry of a list, stored by its id. */
export const picker = (
  field: string,
  label: string,
  options: Options,
  { placeholder, search, confirmed, returnName, ...more }: PickerOptions = {},
): FormRow =>
  row(OptionPicker, field, label, { title: label, options, placeholder, search, confirmed, returnName }, { named: true, ...more })

/** Several entries of a list, stored as ids joined by commas. */
export const several = (
  field: string,
  label: string,
  options: Options,
  { placeholder, returnName, ...more }: PickerOptions = {},
): FormRow => row(Gour, field, label, { title: label, options, placeholder, returnName }, { named: true, ...more })

/** Another record, chosen on a screen of its own and stored by its id. */
export const record = (
  field: string,
  label: string,
  choose: () => Promise<{ id: number | string; name: string } | undefined>,
  options: RowOptions = {},
): FormRow => row(RecordField, field, label, { choose }, { named: true, ...options })

/** Province, city and district. */
export const region = (
  field: string,
  label: string,
  { defaultRegion, ...options }: RowOptions & { defaultRegion?: string[] | string } = {},
): FormRow => row(PickRegions, field, label, { defaultRegion }, options)

/** A place from the map: its address in `field`, its "longitude,latitude" in `position`. */
export const place = (field: string, label: string, { placeholder, ...options }: PickerOptions = {}): FormRow =>
  row(PlaceField, field, label, { placeholder }, { fields: [field, 'position'], ...options })

/** A day in seconds; `minutes` adds the time of day, `birth` offers no future day. */
export const day = (
  field: string,
  label: string,
  { start, minutes, birth, ...options }: RowOptions & { start?: number | 'today'; minutes?: boolean; birth?: boolean } = {},
): FormRow => row(TimeA, field, label, { title: label, start, minutes, birth }, options)

/** Hours within a day, as 14:00-15:00. */
export const timeSlot = (field: string, label: string, { placeholder, ...options }: RowOptions & { placeholder?: string } = {}): FormRow =>
  row(TimeSlot, field, label, { placeholder }, options)

export interface PhotoOptions {
  max?: number
  /** The toast for a pick of more than `max`. */
  tooMany?: string
  toService?: ServiceUpload
}
export const photos = (
  field: string,
  label: string,
  { max = Infinity, tooMany, toService, ...options }: RowOptions & PhotoOptions = {},
): FormRow =>
  row(
    Photo,
    field,
    label,
    { type: max === 1 ? 'one' : 'two', max, tooMany, toService, label: label.replace(/^上传|\(.*/g, '') },
    { below: true, ...options },
  )
export const video = (field: string, label: string, options: RowOptions = {}): FormRow =>
  row(Photo, field, label, { type: 'three', label }, { below: true, ...options })
/** A signature, stored as a picture. */
export const sign = (field: string, label = '签名', options: RowOptions = {}): FormRow =>
  row(SignInput, field, label, { label }, { below: true, ...options })

/** A read-only row. */
export const said = (field: string, label: string, text: () => string, options: RowOptions = {}): FormRow =>
  row(SaidField, field, label, { text }, { tells: true, ...options })

/** A row with a control of the form's own. */
export const custom = (field: string, label: string, control: Component, options: RowOptions = {}): FormRow =>
  row(control, field, label, {}, options)

/** Several rows in one control that belong together, such as a region with its roads. */
export const block = (field: string, control: Component, options: RowOptions & { fields: string[] }): FormRow =>
  row(control, field, '', {}, { block: true, ...options })

import type { Component } from 'vue'
import { byName, type Options } from '@/components/options'
import type { FormDescription } from '@/forms/form'
import { custom, longText, photos, picker, type FormRecord, type FormRow, type PhotoOptions, type RowOptions } from '@/forms/rows'
import type { Manner } from '@/forms/submit'
import type { NamedSplit } from './namedSplit'
import NamedSplitField from './NamedSplitField.vue'
import PayersField from './PayersField.vue'

/** A payment: from whom, for what, how much. */
export interface Payer extends FormRecord {
  /** 1 or 2 for the sides of the deal; 0 for none. */
  side: number
  payer: number | string
  payer_name: string
  matter: number | string
  matter_name: string
  amount: string
  remark: string
}

/** A note as its form holds it: the fields of the line, and who paid. */
export interface NoteRecord extends FormRecord {
  payers: Payer[]
}

/** The form of one line. */
export interface NoteForm extends FormDescription<NoteRecord> {
  /** Builds the request; may wait for what the form itself doesn't need. */
  sent: (note: NoteRecord) => FormRecord | Promise<FormRecord>
  action?: string
  manner: Manner
}
/** Runs once, when the workspace opens. `note` returns the record being edited, `inFront` whether the user sees the form. */
export type DescribeNote = (note: () => NoteRecord, inFront: () => boolean) => NoteForm

export type Chosen = Promise<{ id: number | string; name: string } | undefined>

export interface PayerRules {
  /** Of the editor. */
  title?: string
  /** The table's headings, with the field under each. */
  columns: Record<string, 'side_name' | 'payer_name' | 'matter_name' | 'amount' | 'remark'>
  /** The toasts for empty fields; a field that isn't named may stay empty. With `side`, a payment starts without one. */
  gaps: { side?: string; payer: string; matter?: string; amount: string; remark?: string }
  /** Returns the toast that keeps the editor closed. */
  refusal?: () => string | undefined
  /** The two sides that may pay. */
  sides?: [string, string]
  /** Whether this deal has sides; it does unless the line says otherwise. */
  sided?: () => boolean
  /** Fields besides the payer that are cleared when the other side is chosen. */
  ofSide?: ('amount' | 'remark')[]
  /** Fields of an unsaved payment that are cleared when its panel opens again. */
  forgets?: (keyof Payer)[]
  /** A payment that was left unsaved is dropped when this changes. */
  kindOfDeal?: () => unknown
  /** Taps on the save button within so many milliseconds of the last one are ignored. */
  window?: number
  choose: (side: number) => Chosen
  matters?: Options
}

const table = { below: true, marked: true }

export const payers = (label: string, rules: PayerRules, required?: string): FormRow =>
  custom('payers', label, PayersField, { ...table, props: { rules }, required, missing: (rows) => !(rows as Payer[]).length })

/** The row of a split, whose state lies beside the record. `saved` returns what would be sent. */
export const splitRow = (label: string, control: Component, state: object, saved: () => readonly unknown[], required?: string): FormRow =>
  custom('split', label, control, { ...table, tells: true, props: { state }, required, missing: () => !saved().length })

/** For a photo row that takes any number of pictures, one at each tap. */
export const oneByOne = { props: { oneByOne: true } }

export const remarks = longText('notes', '备注', { placeholder: '请输入内容' })

// The lines whose roles have numbers

export const rolePayers = {
  columns: { 交款客户: 'payer_name', 事项: 'matter_name', '实收金额/元': 'amount' },
  gaps: { payer: '请选择交款客户', matter: '请选择事项' },
} as const

/** The payer rows as they are sent; the lines differ in the key of the payer's id. */
export const paymentText = (rows: readonly Payer[], payerKey: string): string =>
  JSON.stringify(
    rows.map(({ side, payer, matter, amount, remark }) => ({
      type: side,
      [payerKey]: payer,
      matter_id: matter,
      money: amount,
      notes: remark,
    })),
  )

// The lines whose roles and payment methods go by name

const methods = byName(['现金', '支付宝', '微信'])
export const payMethod = picker('pay_type', '收款方式', methods, { confirmed: true, required: '请选择收款方式' })
export const receipts = (options: RowOptions & PhotoOptions) => photos('images', '图片', { required: '请上传图片', ...options })
/** The table shows the rows being edited, so the note waits until they are saved as they stand. */
export const namedSplitRow = (split: NamedSplit, required: string): FormRow => ({
  ...splitRow('佣金提成情况', NamedSplitField, split, split.sent),
  check: () =>
    split.rows.length && split.rows.every(split.isSaved)
      ? undefined
      : { field: 'split', message: split.rows.length ? '佣金提成还没有保存，请点“继续添加”，再点“保存”' : required },
})

/** One toast for whatever a payment lacks, its remark too. */
export const anyGap = (message: string) => ({ payer: message, amount: message, remark: message })

export const payerWithSide = ({ side, payer, payer_name, amount, remark }: Payer) => ({
  type: side,
  payment_user: payer,
  payment_name: payer_name,
  payment_price: amount,
  payment_notes: remark,
})

export const namedLists = (payerRows: readonly object[], split: NamedSplit) => ({
  basic_information: JSON.stringify(payerRows),
  commission_information: JSON.stringify(split.sent()),
})

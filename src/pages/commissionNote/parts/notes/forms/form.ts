import type { Option } from '@/api/types'
import type { Options } from '@/components/options'
import { custom, decimal, longText, photos, picker, type FormRecord, type FormRow } from '@/forms/rows'
import { cents } from '../money'
import PayersField from '../PayersField.vue'
import SharesField from '../SharesField.vue'
import { noShares, sharesGap, taken, type Draws, type Role, type Share, type Shares } from '../shares'

/** A payment: from whom, for what, how much. */
export interface Payer extends FormRecord {
  /** Of the two sides of the deal. */
  side: number
  payer: number | string
  payer_name: string
  matter: number | string
  matter_name: string
  amount: string
  remark: string
}

/** A note as its form holds it: the fields of the line, who paid, and who gets what. */
export interface NoteRecord extends FormRecord {
  payers: Payer[]
  shares: Shares
}
export const noPeople = () => ({ payers: [] as Payer[], shares: noShares() })

/** The form of one line. */
export interface NoteForm {
  record: NoteRecord
  rows: FormRow[]
  /** The fields that a new choice in another one empties, because they belong to the old one. */
  empties?: Record<string, string[]>
  /** The fields as the service wants them. */
  sent: (note: NoteRecord) => FormRecord
  action?: string
}
/** Rows may depend on what the note says by then. */
export type DescribeNote = (note: () => NoteRecord) => NoteForm

export type Chosen = Promise<{ id: number | string; name: string } | undefined>

export interface PayerRules {
  /** The two sides that may pay, where the deal has sides. */
  sides?: [string, string]
  /** Whether this deal has them; it does unless the line says otherwise. */
  sided?: () => boolean
  choose: (side: number) => Chosen
  matters?: Options
  /** A payment can't do without a remark. */
  remarked?: boolean
}

export interface ShareRules {
  /** Nothing while the store has set none. */
  roles: () => Promise<Role[]>
  /** What each role gets of this much money. */
  draws: (money: number) => Promise<Draws>
  /** How colleagues are chosen. */
  person: FormRow
  /** The kind of income on which the settings depend. */
  income?: () => unknown
}

const amount = (value: unknown) => !(cents(value) > 0)
export const money = (field: string, label: string, required: string): FormRow => decimal(field, label, { unit: '元', max: 12, props: { mode: 'money' }, required, missing: amount })

export const payers = (label: string, rules: PayerRules, required?: string): FormRow =>
  custom('payers', label, PayersField, { below: true, props: { rules }, required, missing: (rows) => !(rows as Payer[]).length })

export const shares = (label: string, rules: ShareRules, required?: string): FormRow =>
  custom('shares', label, SharesField, {
    below: true,
    props: { rules },
    marked: !!required,
    check: ({ shares }) => {
      const begun = taken(shares as Shares).length > 0
      const message = begun ? sharesGap(shares as Shares) : required
      return message === undefined ? undefined : { field: 'shares', message }
    },
  })

export const remarks = longText('notes', '备注', { placeholder: '请输入内容' })

// The lines whose roles and payment methods go by their names

const methods: Option[] = ['现金', '支付宝', '微信'].map((name, at) => ({ id: at + 1, name }))
export const payMethod = picker('pay_type', '收款方式', methods, { returnName: true, required: '请选择收款方式' })
export const receipts = photos('images', '图片', { required: '请上传图片' })

export const rolesOf = async (draws: Promise<Draws>): Promise<Role[]> => ((await draws) as { name: string }[]).map(({ name }) => ({ id: name, name }))

export const sentByName = (fields: FormRecord, payers: object[], shares: Shares): FormRecord => ({
  ...fields,
  basic_information: JSON.stringify(payers),
  commission_information: JSON.stringify(
    taken(shares).map(({ broker, amount, name }) => ({ commission_money: shares.total, commission_user: broker, commission_user_price: amount, type: name })),
  ),
})

// The lines whose roles have numbers

/** 1 to 3 are the main roles; 4 is any of the others, told by its id. */
export const roleType = ({ at }: Share): number => Math.min(at + 1, 4)
export const mainRoles = (names: string[], needed = false): Role[] => names.map((name, at) => ({ id: at + 1, name, fixed: true, needed }))

import type { Option } from '@/api/types'
import type { Options } from '@/components/options'
import type { FormDescription } from '@/forms/form'
import { custom, decimal, longText, photos, picker, type FormRecord, type FormRow, type PhotoOptions } from '@/forms/rows'
import { cents, type Headings } from './money'
import PayersField from './PayersField.vue'
import SharesField from './SharesField.vue'
import { noShares, sharesGap, taken, type Draws, type Role, type Share, type ShareGaps, type Shares } from './shares'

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
export interface NoteForm extends FormDescription<NoteRecord> {
  /** The fields that a new choice in another one empties, because they belong to the old one. */
  empties?: Record<string, string[]>
  /** The fields as the service wants them. */
  sent: (note: NoteRecord) => FormRecord
  action?: string
  /** Said once the note is in, and for how many milliseconds before the screen closes. */
  done: string
  lingers?: number
}
/** Rows may depend on what the note says by then. */
export type DescribeNote = (note: () => NoteRecord) => NoteForm

export type Chosen = Promise<{ id: number | string; name: string } | undefined>

export interface PayerRules {
  /** Of the editor. */
  title?: string
  headings: Headings
  /** What is said when a field is empty; one that isn't named may be. Where a side has to be chosen, a payment starts without one. */
  gaps: { side?: string; payer: string; matter?: string; amount: string; remark?: string }
  /** Why no payment can be entered yet. */
  refusal?: () => string | undefined
  /** The two sides that may pay, where the deal has sides. */
  sides?: [string, string]
  /** Whether this deal has them; it does unless the line says otherwise. */
  sided?: () => boolean
  /** What the other side empties besides the payer. */
  ofSide?: ('amount' | 'remark')[]
  choose: (side: number) => Chosen
  matters?: Options
}

export interface ShareRules {
  /** The editor's title, and its labels for the whole commission and for the role of an added row. */
  words: { title: string; total: string; role: string }
  headings: Headings
  /** Besides those of saving: the editor is opened before the kind of income is known, a colleague is chosen before the total. */
  gaps: ShareGaps & { income?: string; early?: string }
  /** Nothing while the store has set none. */
  roles: () => Promise<Role[]>
  /** What each role gets of this much money. */
  draws: (money: number) => Promise<Draws>
  /** What a role gets that the settings leave out. */
  unlisted?: number
  /** How colleagues are chosen. */
  person: FormRow
  /** The kind of income on which the settings depend. */
  income?: () => unknown
}

export const noMoney = (value: unknown) => !(cents(value) > 0)
export const moneyInput = { mode: 'money', max: 12 } as const
export const money = (field: string, label: string, required: string): FormRow =>
  decimal(field, label, { unit: '元', props: moneyInput, required, missing: noMoney })

export const payers = (label: string, rules: PayerRules, required?: string): FormRow =>
  custom('payers', label, PayersField, {
    below: true,
    marked: true,
    props: { rules },
    required,
    missing: (rows) => !(rows as Payer[]).length,
  })

export const shares = (label: string, rules: ShareRules, required?: string): FormRow =>
  custom('shares', label, SharesField, {
    below: true,
    marked: true,
    props: { rules },
    // Rows in which nobody is named are neither shown nor sent.
    check: (note) => {
      const { shares } = note as NoteRecord
      const rows = taken(shares)
      const message = rows.length ? sharesGap({ ...shares, rows }, rules.gaps) : required
      return message === undefined ? undefined : { field: 'shares', message }
    },
  })

export const remarks = longText('notes', '备注', { placeholder: '请输入内容' })

// The lines whose roles and payment methods go by their names

const methods: Option[] = ['现金', '支付宝', '微信'].map((name, at) => ({ id: at + 1, name }))
export const payMethod = picker('pay_type', '收款方式', methods, { returnName: true, required: '请选择收款方式' })
export const receipts = (options?: PhotoOptions) => photos('images', '图片', { max: Infinity, required: '请上传图片', ...options })

export const sharesByName = {
  words: { title: '佣金提成情况', total: '[佣金]收款金共计(元)', role: '类型' },
  headings: { whole: '总佣金', kind: '类型', name: '提成人', amount: '提成金额' },
  gaps: { total: '佣金不能为空', added: '你有佣金信息未完善' },
}
/** One sentence for whatever a payment lacks, its remark too. */
export const anyGap = (message: string) => ({ payer: message, amount: message, remark: message })

export const rolesOf = async (draws: Promise<Draws>): Promise<Role[]> =>
  ((await draws) as { name: string }[]).map(({ name }) => ({ id: name, name }))

export const sentByName = (fields: FormRecord, payers: object[], shares: Shares): FormRecord => ({
  ...fields,
  basic_information: JSON.stringify(payers),
  commission_information: JSON.stringify(
    taken(shares).map(({ broker, amount, name }) => ({
      commission_money: shares.total,
      commission_user: broker,
      commission_user_price: amount,
      type: name,
    })),
  ),
})

// The lines whose roles have numbers

/** 1 to 3 are the main roles; 4 is any of the others, told by its id. */
export const roleType = ({ at }: Share): number => Math.min(at + 1, 4)
export const mainRoles = (roles: Omit<Role, 'id'>[]): Role[] => roles.map((role, at) => ({ ...role, id: at + 1, fixed: true }))

export const byRole = {
  payerHeadings: { name: '交款客户', matter: '事项', amount: '实收金额/元' },
  payerGaps: { payer: '请选择交款客户', matter: '请选择事项' },
  shareWords: { title: '明细/表格', total: '佣金金额共计', role: '角色' },
  shareHeadings: { whole: '佣金金额', kind: '角色', amount: '提成/元' },
}

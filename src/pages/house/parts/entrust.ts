/** The kinds of entrusted record. */
export const EntrustKind = { rental: 1, sale: 2, shopTransfer: 3 } as const
export type EntrustKind = (typeof EntrustKind)[keyof typeof EntrustKind]

export type FormMode = 'add' | 'edit'

/** The outcome of the entrust step: accepted by the company, or refused by the service. */
export type EntrustOutcome = 'published' | 'refused'

/** The call that the publishing form itself would have used. */
export function entrustCall(kind: EntrustKind, mode: FormMode) {
  if (kind === EntrustKind.shopTransfer) return mode === 'add' ? 'store_transfer_add' : 'store_transfer_get_my_edit'
  if (mode === 'edit') return 'user_edit_house'
  return kind === EntrustKind.sale ? 'add_selling_house' : 'add_rent_house'
}

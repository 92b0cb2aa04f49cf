import type { Gap } from '@/forms/rows'

export interface Owner {
  name: string
  phone: string
}

/** The form's word for these people, and the field that holds them. */
export const ownerWords = { field: 'owner', who: '业主', name: '业主姓名', phone: '业主电话' }

/** Every person needs a name and a phone, also in a draft. */
export function ownerGap(owners: readonly Owner[], words = ownerWords): Gap | undefined {
  for (const [at, { name, phone }] of owners.entries()) {
    if (!name) return { field: `${words.field}.${at}.name`, message: `${words.name}不能为空` }
    if (!phone) return { field: `${words.field}.${at}.phone`, message: `${words.phone}不能为空` }
  }
  return undefined
}

import type { Gap } from '@/forms/rows'

/** `ListingOwner` */
export interface Owner {
  name: string
  phone: string
}

/** Whoever is named needs a name and a phone, also in a draft. */
export function ownerGap(owners: readonly Owner[]): Gap | undefined {
  for (const [at, { name, phone }] of owners.entries()) {
    if (!name) return { field: `owner.${at}.name`, message: '业主姓名不能为空' }
    if (!phone) return { field: `owner.${at}.phone`, message: '业主电话不能为空' }
  }
  return undefined
}

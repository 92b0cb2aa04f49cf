import { beCurrent, beCurrents } from '@/api/client'
import type { Option } from '@/api/types'
import { nameOf, type Colleague } from '@/records/office/colleagues'

const url = 'api/hy/storeList'

/** The matchmakers of the company: who can take a customer over, be reminded, or answer for a letter. */
export const receivers = (search: string): Promise<Colleague[]> => beCurrent(url, { search, type: 2 })
export const matchmakers = (search: string): Promise<Colleague[]> => beCurrents(url, search ? { search } : {})
export const matchmakerOptions = async (): Promise<Option[]> =>
  (await beCurrents<Colleague[]>(url, { type: 1 })).map((person) => ({ id: person.user_id, name: nameOf(person) }))

import { beCurrent } from '@/api/client'
import type { Option } from '@/api/types'
import { nameOf, type Colleague } from '@/records/office/colleagues'

/** The matchmakers of the company, by name. */
export const matchmakers = (search = ''): Promise<Colleague[]> => beCurrent('api/hy/storeList', { search, type: 2 })
export const matchmakerOptions = async (): Promise<Option[]> => (await matchmakers()).map((person) => ({ id: person.user_id, name: nameOf(person) }))

import { api, beCurrent } from '@/api/client'
import { HouseConfigType } from '@/api/dictionaries'
import type { Option } from '@/api/types'
import type { ColleagueTree, FindColleagues } from '@/records/office/colleagues'
import type { Contact, Gate } from '@/records/office/PhoneGate.vue'
import { listOf } from '@/utils/text'

/** Everyone in the broker's company. */
export const company: FindColleagues = (keyword) => beCurrent<ColleagueTree>('api/fwfwagent/get_whole_company_fwfw', { keyword })

export const dictionary = (type_id: number) => () => api.house.get_configtype<Option[]>({ type_id })
export const followUpModes = dictionary(HouseConfigType.followUpMode)
export const followUpResults = dictionary(HouseConfigType.followUpResult)

/** The people behind a listing or a client. A granted reveal opens the pop-up, also without any. */
export const ownersGate = (ask: () => Promise<{ is_auth: boolean; data?: Contact[] | null } | null>): Gate => ({
  title: '业主信息',
  async reveal() {
    const reply = await ask()
    return { is_auth: !!reply?.is_auth, data: listOf(reply?.data) }
  },
})

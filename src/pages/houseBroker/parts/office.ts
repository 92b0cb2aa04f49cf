import { beCurrent } from '@/api/client'
import type { ColleagueTree, FindColleagues } from '@/records/office/colleagues'
import type { Contact, Gate } from '@/records/office/PhoneGate.vue'
import { listOf } from '@/utils/text'

/** Everyone in the broker's company. */
export const company: FindColleagues = (keyword) => beCurrent<ColleagueTree>('api/fwfwagent/get_whole_company_fwfw', { keyword })

/** The people behind a listing or a client. A granted reveal opens the pop-up, also without any. */
export const ownersGate = (ask: () => Promise<{ is_auth: boolean; data?: Contact[] | null } | null>): Gate => ({
  title: '业主信息',
  async reveal() {
    const reply = await ask()
    return { is_auth: !!reply?.is_auth, data: listOf(reply?.data) }
  },
})

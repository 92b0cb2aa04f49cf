import { ref } from 'vue'
import { api, beCurrent } from '@/api/client'
import { masked, show } from '@/platform/notices'
import { useScreen } from '@/platform/screens'

/** The number of the matchmaker who answers for a company's profile. It costs no view. */
export const matchmakerNumber = async (id: unknown): Promise<string | undefined> =>
  (await beCurrent<{ mobile?: string | null } | null>('api/hy/marriageHong', { id }))?.mobile ?? undefined

/** Members' own numbers cost a view each. A user without views is told why, and then offered the packages (`buying`). */
export function useMemberNumber() {
  const { later } = useScreen()
  const buying = ref(false)
  /** Kept while the screen lives: a second call costs no second view. */
  let bought: string | undefined

  function offerViews(why: string): undefined {
    show(why, { ms: 2000 })
    later(() => (buying.value = true), 1000)
  }

  /** Only the service's refusal sells views; any other failure rejects. `hasViews` may know of it before. */
  async function memberNumber(id: unknown, hasViews?: () => Promise<boolean>): Promise<string | undefined> {
    if (bought) return bought
    if (hasViews && !(await hasViews())) return offerViews('查看次数已用完')
    // Whoever leaves now has spent a view and seen nothing.
    const { code, msg, data } = await masked('正在获取电话', () => api.marriageIm<{ phone?: string } | null>({ id }))
    return code === 201 ? offerViews(msg) : (bought = data?.phone)
  }

  return { buying, memberNumber }
}

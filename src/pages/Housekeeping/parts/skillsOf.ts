import { isRefusal } from '@/api/request'
import type { Option } from '@/api/types'

/**
 * Requests the skills of all types of work at once, and hands over those of each type as they arrive. A type for which
 * the service refuses them has none. A lost reply holds back no other type: it is handed over as `undefined`, and fails
 * the call in the end, so that it is tried again.
 */
export async function skillsOf(
  types: readonly Option[],
  ask: (type: Option['id']) => Promise<readonly Option[]>,
  found: (type: Option, skills: string[] | undefined) => void,
): Promise<void> {
  const lost: unknown[] = []
  const request = async (type: Option) => {
    const skills = await ask(type.id).catch((cause: unknown) => (isRefusal(cause) ? [] : void lost.push(cause)))
    found(
      type,
      skills?.map(({ name }) => name),
    )
  }
  await Promise.all(types.map(request))
  if (lost.length) throw lost[0]
}

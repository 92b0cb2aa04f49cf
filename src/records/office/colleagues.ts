import { ref, shallowRef } from 'vue'
import { local } from '@/platform/local'

export interface Colleague {
  user_id: number
  nickname: string
  avatar?: string
}

/** `ColleagueTree`: the people of the agent's company in groups. Some lines give the people alone. */
export type ColleagueTree = { name: string; childrenList: Colleague[] }[]
export type FindColleagues = (keyword: string) => Promise<ColleagueTree | Colleague[] | null>

const isTree = (reply: ColleagueTree | Colleague[]): reply is ColleagueTree => reply.some((entry) => 'childrenList' in entry)

/** The groups that a search found; only the reply to the last search is shown. */
export function useColleagues(find: FindColleagues, withoutMe: boolean) {
  const groups = shallowRef<ColleagueTree>()
  const failure = ref('')
  let asked = 0
  let last = ''

  async function search(keyword = last): Promise<void> {
    const mine = ++asked
    last = keyword
    failure.value = ''
    try {
      const reply = (await find(keyword)) ?? []
      if (mine !== asked) return
      const me = withoutMe ? Number(local.get('user')?.uid) : NaN
      groups.value = (isTree(reply) ? reply : [{ name: '', childrenList: reply }]).map(({ name, childrenList }) => ({
        name,
        childrenList: (childrenList ?? []).filter(({ user_id }) => Number(user_id) !== me),
      }))
    } catch (cause) {
      if (mine !== asked) return
      groups.value = undefined
      failure.value = cause instanceof Error ? cause.message : String(cause)
    }
  }
  return { groups, failure, search }
}

export const nameOf = ({ nickname }: Colleague): string => nickname || '匿名用户'
export const idsOf = (people: readonly Colleague[]): string => people.map(({ user_id }) => user_id).join(',')

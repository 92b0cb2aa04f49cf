import { beCurrent } from '@/api/client'
import type { Endpoint } from '@/api/endpoints'
import type { Option } from '@/api/types'
import { pick } from '@/platform/screens'
import type { Route } from '@/routes'
import { nameOf, type Colleague, type ColleagueTree } from '../office/colleagues'

declare module '@/platform/events' {
  interface AppEvents {
    /** Somebody was chosen who gets a part of a commission. */
    chengjiaodan: Colleague
  }
}

const named = (person: Colleague): Option => ({ id: person.user_id, name: nameOf(person) })

/** Has a colleague chosen on the line's own screen. */
export const chooseColleague = (screen: Route) => async () => {
  const person = await pick<Colleague>(screen)
  return person && named(person)
}

/** The colleagues as options. One line gives them without their groups. */
export const staff = (url: Endpoint) => async (): Promise<Option[]> =>
  (await beCurrent<ColleagueTree | Colleague[]>(url))
    .flatMap((entry) => ('childrenList' in entry ? entry.childrenList : [entry]))
    .map(named)

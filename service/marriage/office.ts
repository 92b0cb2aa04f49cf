/*
 * Keeps the matchmaking office's view of the profiles: who may list or open a company's record,
 * and what was done with it. Lookups start from the company's own profiles and are narrowed by the
 * user's scope and the record's status. Changes, contact requests and recommendations lie in
 * tables of their own that point to profiles by id. When the module loads, the loop at the end
 * fills these tables from the sample profiles.
 */
import { IndustryId } from '@/api/types'
import { number, refuse, text, type Caller, type Fields } from '../endpoint'
import type { News } from '../messages'
import { inScope, keeperOf } from '../office'
import { Dice } from '../random'
import { days, now, Table } from '../records'
import { users, type User } from '../users'
import { customerRow, dictionaries, MatchStatus, profiles, type Profile } from './profiles'

/** The records of a matchmaking company, and what its people did with them. */

export const line = IndustryId.marriage

/**
 * Filters anew on each call, so records entered later are included.
 */
const kept = () => profiles.rows.filter(({ publish_type }) => publish_type === 1)

/** Tab 4 holds the user's own drafts, 5 what is invalid in the company. */
export function customers(scope: unknown, user: User): Profile[] {
  // A missing scope or 0 counts as tab 3.
  const tab = number(scope) || 3
  const states: number[] = { 4: [MatchStatus.draft], 5: [MatchStatus.invalid] }[tab] ?? [MatchStatus.internal, MatchStatus.public]
  // Drafts are looked up with scope 1 instead of 4, and the status filter then leaves only the
  // drafts among them.
  return inScope(kept(), tab === 4 ? 1 : tab, user, line).filter(({ status }) => states.includes(status))
}

/** A record of the caller's company; a draft is its writer's own. */
export function customer(id: unknown, { who }: Caller): Profile {
  // Narrowing to the one id first means that inScope judges a single record; outside the company
  // the result is empty and `known` is undefined.
  const known = inScope(
    kept().filter((row) => row.id === number(id)),
    3,
    who(),
    line,
  )[0]
  // Somebody else's draft gets the same refusal as an unknown id, so the answer does not tell that
  // it exists.
  return known && (known.status !== MatchStatus.draft || keeperOf(known) === who().id) ? known : refuse('找不到记录')
}

export const about = (row: Profile): Pick<News, 'information_type' | 'information_id' | 'datas'> => ({
  information_type: 4,
  information_id: row.id,
  datas: { name: row.name, sex: row.sex, age: row.age, hun: row.hun, images: row.images },
})

// History

interface Change {
  id: number
  profile: number
  /**
   * Copied when the change is noted, so a later change of the user's nickname leaves old entries
   * as they were.
   */
  nickname: string
  describe: string
  createtime: number
}
export const changes = new Table<Change>()
export const note = ({ id: profile }: Profile, { nickname }: User, describe: string, createtime = now()): Change =>
  changes.add({ profile, nickname, describe, createtime })

/** Who asked for the number of a profile. */
export const contacts = new Table<{ id: number; profile: number; uid: number; createtime: number }>()

/** One customer recommended to another. It stands in the history of both. */
interface Recommendation {
  id: number
  detail_id: number
  /**
   * Empty when no second profile was named.
   */
  visitor_id: number | ''
  follow_mode: string
  follow_result: string
  content: string
  notes: string
  images: string
  broker_name: string
  createtime: number
}
const recommendations = new Table<Recommendation>()

export function recommend(row: Profile, other: Profile | undefined, said: Fields, user: User, createtime = now()): void {
  // Changes the stored profiles themselves, on both sides, which is what sorting by
  // `followup_time` relies on.
  for (const one of [row, other]) if (one) one.followup_time = createtime
  const { follow_mode, follow_result, content, notes, images } = said
  recommendations.add({
    detail_id: row.id,
    visitor_id: other?.id ?? '',
    broker_name: user.nickname,
    createtime,
    follow_mode: text(follow_mode),
    follow_result: text(follow_result),
    content: text(content),
    notes: text(notes),
    images: text(images),
  })
}

/**
 * Finds a recommendation from either side. The names are looked up at reading time, so they follow
 * later changes of the profiles, and a profile that is not found gives an empty name.
 */
export const recommendationsOf = ({ id }: Profile) =>
  recommendations.rows
    .filter(({ detail_id, visitor_id }) => detail_id === id || visitor_id === id)
    .map((row) => ({
      ...row,
      detail_name: profiles.find(row.detail_id)?.name ?? '',
      visitor_name: profiles.find(row.visitor_id)?.name ?? '',
    }))

/** What only those who work on a record may see is told by `core`. */
export const customerDetail = (row: Profile, core: boolean) => ({
  ...customerRow(row),
  ...(core && { real_name: row.real_name, id_number: row.id_number, photograph: row.photograph }),
  followup: recommendationsOf(row)[0] ?? [],
})

// What the office knows at the start

for (const [at, row] of [...kept()].reverse().entries()) {
  // A profile whose keeper is not among the users gets no history at all.
  const user = users.find(keeperOf(row))
  if (!user) continue
  note(row, user, '录入了客户', row.createtime)
  // Each profile that comes this far has its entry noted, but only positions 0, 3, 6 and so on go
  // further, and drafts never do.
  if (at % 3 || row.status === MatchStatus.draft) continue
  const dice = new Dice(at * 7 + 1)
  // May find nobody; the recommendation then stands without a second profile.
  const other = kept().find(({ sex, status, id }) => sex !== row.sex && status === MatchStatus.public && id > at)
  const said = {
    follow_mode: dice.pick(dictionaries[1]!).name,
    follow_result: dice.pick(dictionaries[2]!).name,
    content: dice.pick(['双方交换了照片，约周末见面', '看过资料，愿意先聊聊', '觉得年龄差得有点多']),
  }
  // The remainder spreads the times over 30 days: position 33 lies 33 % 30 = 3 days back, and a
  // further 33 * 97 = 3201.
  recommend(row, other, said, user, now() - days(at % 30) - at * 97)
  contacts.add({ profile: row.id, uid: dice.pick([2, 4, 5]), createtime: now() - days(at % 9) })
}

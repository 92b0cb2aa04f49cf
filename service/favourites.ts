import { IndustryId } from '@/api/types'
import { number } from './endpoint'
import { listings } from './house/listings'
import { aboutListing, tell } from './messages'
import { Table } from './records'
import type { User } from './users'

/** What users marked as favourite, of every business line. */
export interface Favourite {
  id: number
  uid: number
  industry: IndustryId
  detail_id: number
  /** The kind of record within its line; 0 where a line has one kind only. */
  type: number
}

export const favourites = new Table<Favourite>()

/** The user's favourite of a record, if it is one; details answer with it. */
export const favouriteOf = (user: User | undefined, industry: IndustryId, detail: unknown, type: unknown = 0): Favourite | undefined =>
  favourites.rows.find(
    (row) => row.uid === user?.id && row.industry === industry && row.detail_id === number(detail) && row.type === number(type),
  )

/** Marks a record; one that is a favourite already stays the one it is. */
export const addFavourite = (user: User, industry: IndustryId, detail: unknown, type: unknown = 0): Favourite =>
  favouriteOf(user, industry, detail, type) ?? favourites.add({ uid: user.id, industry, detail_id: number(detail), type: number(type) })

/** The agent of a listing hears that somebody new likes it. */
export function tellAgent(user: User, industry: IndustryId, detail: unknown, type: unknown): void {
  if (favouriteOf(user, industry, detail, type)) return
  const listing = industry === IndustryId.house && number(type) <= 3 && listings.find(detail)
  if (listing) tell(listing.uid, { ...aboutListing(listing), group: 'my', title: '有用户收藏了您的房源', f_user_name: user.nickname })
}

export function toggleFavourite(user: User, industry: IndustryId, detail: unknown, type: unknown = 0): void {
  const marked = favouriteOf(user, industry, detail, type)
  if (marked) favourites.remove(marked.id)
  else addFavourite(user, industry, detail, type)
}

/** Removes favourites of this user and these lines; all others stay. */
export function removeFavourites(user: User, ids: number[], lines: IndustryId[]): void {
  favourites.rows = favourites.rows.filter(({ id, uid, industry }) => uid !== user.id || !lines.includes(industry) || !ids.includes(id))
}

import { IndustryId } from '@/api/types'
import { ids, number, type Endpoint } from '../endpoint'
import { addFavourite, removeFavourites, toggleFavourite } from '../favourites'

const toggle =
  (industry: IndustryId): Endpoint =>
  ({ id, type }, { who }) =>
    toggleFavourite(who(), industry, id, type)

/** Marking and removing favourites, from the details of every line. */
export const endpoints: Record<string, Endpoint> = {
  'api/MY/add_collection': ({ industry_id, detail_id, type }, { who }) =>
    addFavourite(who(), number(industry_id) as IndustryId, detail_id, type).id,
  'api/my/del_collection': ({ id_arr }, { who }) => removeFavourites(who(), ids(id_arr)),
  'api/jz/cang': toggle(IndustryId.housekeeping),
  'api/ch/eatCang': toggle(IndustryId.merchants),
  'api/zx/renovationCang': toggle(IndustryId.renovation),
  'api/az/installCang': toggle(IndustryId.install),
}

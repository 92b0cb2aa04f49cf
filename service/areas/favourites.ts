/*
 * Marks, lists and removes what users keep in each business line, and fills the store with samples
 * while the module loads. A favourite holds only the industry, the type and the `detail_id` of its
 * record; the industry's entry in `rowOf` turns it into a list row when asked. `toggle` and `list`
 * build the handlers that the lines have in common. The bare import of the shop transfers runs
 * before the sample loops below, which read the listings.
 */
import { IndustryId } from '@/api/types'
import { contract } from '../contract'
import { ids, number, type Handler, type Handlers } from '../endpoint'
import { jobKind, rowOf } from '../favouriteRows'
import { addFavourite, favourites, removeFavourites, tellAgent, toggleFavourite, type Favourite } from '../favourites'
import { listings } from '../house/listings'
import '../house/shopTransfers'
import { paged } from '../records'
import { users } from '../users'

const toggle =
  (industry: IndustryId): Handler =>
  ({ id, type }, { who }) =>
    toggleFavourite(who(), industry, id, type)

/** The user's favourites of a line; `type` 0, or none, asks for every kind. */
const list = (industry: IndustryId, row: string, kindOf = ({ type }: Favourite) => type): Handler =>
  contract({ reads: 'page pageNum type', gives: `total data { id ${row} }` }, (fields, { who }) => {
    // 0 switches the kind filter off in the next line.
    const wanted = number(fields.type)
    // By default the kind is the type stored with the favourite. Recruitment passes its own
    // `kindOf`, which works the kind out from the job behind `detail_id`.
    const own = favourites.rows.filter((one) => one.uid === who().id && one.industry === industry && (!wanted || kindOf(one) === wanted))
    // `id` comes after the spread so that the favourite's own id wins over the id of the record.
    // An industry without an entry in `rowOf` yields rows with nothing but that id.
    return paged(own, fields, (one) => ({ ...rowOf[industry]?.(one), id: one.id }))
  })

/** The lines that a removal speaks of, by its `type`. */
const general = [IndustryId.house, IndustryId.recruitment]
/**
 * The position is the `type` of the request: 2 stands for house and recruitment together, 5 for
 * renovation. Type 0 and numbers past the end name no line at all. The sample code below also
 * walks this table, so a new line here is treated there too.
 */
const lines: IndustryId[][] = [
  [],
  [IndustryId.merchants],
  general,
  [IndustryId.install],
  [IndustryId.housekeeping],
  [IndustryId.renovation],
]

/** Marking, listing and removing favourites, of every line. */
export const endpoints: Handlers = {
  'api/MY/add_collection': contract({ reads: 'industry_id detail_id type' }, ({ industry_id, detail_id, type }, { who }) => {
    const industry = number(industry_id) as IndustryId
    tellAgent(who(), industry, detail_id, type)
    return addFavourite(who(), industry, detail_id, type).id
  }),
  'api/my/del_collection': contract({ reads: 'id_arr' }, ({ id_arr }, { who }) => removeFavourites(who(), ids(id_arr), general)),
  'api/users/myUserCollectChDel': contract({ reads: 'ids type' }, ({ ids: chosen, type }, { who }) =>
    removeFavourites(who(), ids(chosen), lines[number(type)] ?? []),
  ),
  'api/jz/cang': toggle(IndustryId.housekeeping),
  'api/ch/eatCang': contract({ reads: 'id', gives: '' }, toggle(IndustryId.merchants)),
  'api/zx/renovationCang': contract({ reads: 'id', gives: '' }, toggle(IndustryId.renovation)),
  'api/az/installCang': contract({ reads: 'id', gives: '' }, toggle(IndustryId.install)),
  'api/users/myUserCollectFang': list(
    IndustryId.house,
    `detail_id type images select_label weigh house_type_id_name rq_name title room hall kitchen toilet region
      price rent rent_unit refer_total_price`,
  ),
  'api/users/myUserCollectCh': list(
    IndustryId.merchants,
    'list_id images select_type name p_number price can_number industry tag_m address',
  ),
  'api/users/myUserCollectZpqz': list(
    IndustryId.recruitment,
    'detail_id images title show_up show_up_a show_center show_down',
    ({ detail_id }) => jobKind(detail_id),
  ),
  'api/users/myUserCollectJz': list(
    IndustryId.housekeeping,
    'xinxi_id type images title service_type service_skills fees mesure publish_type publisher_phone',
  ),
  'api/users/myUserCollectZx': list(IndustryId.renovation, 'zx_id images select_type title type activity'),
  'api/users/myUserCollectAz': list(IndustryId.install, 'az_id image title industry type city mobile'),
}

// The first sample user has kept something of every line.
const user = users.get(1)
/** Kinds of favourites by kinds of listings: they are numbered differently. */
const kinds = [0, 1, 3, 2, 5]
// Up to six shown listings of each kind are kept. The type is translated on the way: a listing of
// kind 2 is stored as favourite type 3, one of kind 3 as type 2.
for (const kind of [4, 3, 2, 1]) {
  const shown = listings.rows.filter(({ type, status }) => type === kind && status === 3).slice(0, 6)
  for (const { id } of shown) addFavourite(user, IndustryId.house, id, kinds[kind])
}
// Housekeeping types cycle through 1 to 5: id 12 gets 3, id 10 gets 1 and id 9 gets 5.
for (let id = 12; id > 0; id--) {
  addFavourite(user, IndustryId.merchants, id)
  addFavourite(user, IndustryId.recruitment, id)
  addFavourite(user, IndustryId.housekeeping, id, (id % 5) + 1)
  addFavourite(user, IndustryId.renovation, id)
  addFavourite(user, IndustryId.install, id)
}
// In each line, the record behind the third favourite has been deleted.
for (const line of lines.flat()) {
  // This has to follow the loops above, since it picks from the rows they added.
  const third = favourites.rows.filter(({ industry }) => industry === line)[2]
  if (third) third.detail_id = 99_999
}

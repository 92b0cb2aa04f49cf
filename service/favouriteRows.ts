/*
 * Turns a favourite, which holds little more than ids, into the row that a list shows. The map at
 * the end chooses a function by business line; that function finds the record and reshapes it,
 * adding the id under the name used for that line. Rows are built from the current record at each
 * call, so later edits show up. A line without an entry in the map has no rows.
 */
import { IndustryId } from '@/api/types'
import { keptKind } from './keeping/kinds'
import type { Favourite } from './favourites'
import { offices } from './house/directories'
import { listings, shownListing } from './house/listings'
import { layouts } from './house/projects'
import { installers, olderShape } from './install/listings'
import { jobRow, jobs } from './jobs/jobs'
import { keptRow } from './keeping/shown'
import { merchants, suppliers } from './merchants/shops'
import { merchantRow, supplierRow } from './merchants/shown'

type Row = Record<string, unknown>

/** The kept layout of a new home leads to its project; offices are kept beside listings. */
function house({ detail_id, type }: Favourite): Row | undefined {
  // Type 4 is an office, which isn't among the listings, and its row goes out as type 5.
  if (type === 4) {
    const office = offices.find(detail_id)
    return (
      office && { type: 5, detail_id, images: office.images, title: office.name, region: office.region, house_type_id_name: '办事大厅' }
    )
  }
  // For type 6 the id is that of a layout, whose house_id leads to the listing. The row then
  // carries the listing's id, not the layout's.
  const listing = listings.find(type === 6 ? layouts.find(detail_id)?.house_id : detail_id)
  return listing && { ...shownListing(listing), detail_id: listing.id, refer_total_price: listing.price }
}

function merchant({ detail_id: id }: Favourite): Row | undefined {
  const row = merchants.find(id)
  return row && { ...merchantRow(row), list_id: id }
}

function job({ detail_id }: Favourite): Row | undefined {
  const found = jobs.find(detail_id)
  if (!found) return undefined
  const { title, address, company_images, company_name, education, experience, salary } = jobRow(found)
  // Requirements that are open are dropped: 不限 beside a real one leaves just the real one, and two
  // of them leave an empty string, for which the fallback below steps in.
  const known = [education, experience].filter((name) => name !== '不限').join(' ')
  return {
    detail_id,
    images: company_images,
    title,
    show_up: known || '学历经验不限',
    show_up_a: salary,
    show_center: company_name,
    show_down: address.replaceAll('/', ''),
  }
}
/** 1 ordinary jobs, 2 the labour market. */
export const jobKind = (id: number): number => jobs.find(id)?.type ?? 0

function keeping({ detail_id, type }: Favourite): Row | undefined {
  const kind = keptKind(type)
  // Without a kind there is no lookup, and the favourite gives no row.
  const row = kind && keptRow(kind, detail_id)
  return row && { ...row, xinxi_id: detail_id, type }
}

function renovation({ detail_id: id }: Favourite): Row | undefined {
  const row = suppliers.find(id)
  return row && { ...supplierRow(row), zx_id: id }
}

function install({ detail_id }: Favourite): Row | undefined {
  const row = installers.find(detail_id)
  // Fields after the spread win over those of the older shape, while the title before it can be
  // replaced. The region, parted by slashes, goes out as a list.
  return row && { title: row.title, ...olderShape(row), az_id: row.id, city: row.region.split('/') }
}

/** What the lists of favourites show of a record; nothing once the record is gone. */
export const rowOf: Partial<Record<IndustryId, (favourite: Favourite) => Row | undefined>> = {
  [IndustryId.house]: house,
  [IndustryId.merchants]: merchant,
  [IndustryId.recruitment]: job,
  [IndustryId.housekeeping]: keeping,
  [IndustryId.renovation]: renovation,
  [IndustryId.install]: install,
}

import { IndustryId } from '@/api/types'
import { keptKind } from '@/pages/Housekeeping/parts/kinds'
import type { Favourite } from './favourites'
import { listings, shownListing } from './house/listings'
import { districts } from './house/places'
import { layouts } from './house/projects'
import { installers, olderShape } from './install/listings'
import { jobRow, jobs } from './jobs/jobs'
import { keptRow } from './keeping/shown'
import { pictures } from './pictures'
import { Dice } from './random'

type Row = Record<string, unknown>

/** The kept layout of a new home leads to its project. */
function house({ detail_id, type }: Favourite): Row | undefined {
  const listing = listings.find(type === 6 ? layouts.find(detail_id)?.house_id : detail_id)
  return listing && { ...shownListing(listing), detail_id: listing.id, refer_total_price: listing.price }
}

// The other lines: a few believable records of each

const place = (dice: Dice) => dice.pick(districts)

function merchant({ detail_id: id }: Favourite): Row {
  const dice = new Dice(id * 7 + 61)
  const { name, region } = place(dice)
  const [industry, tag_m, title] = dice.pick([['美食', '粤菜', '得闲饮茶'], ['美食', '火锅', '蜀香火锅'], ['酒店', '商务', '云来酒店'], ['出行', '租车', '顺途租车']] as const)
  return { list_id: id, images: pictures('shop', id, 2).split(','), select_type: id % 4 === 1 ? 1 : 0, name: `${title}（${name}店）`, p_number: dice.roll(35, 50) / 10, price: dice.roll(4, 30) * 10, can_number: dice.roll(3, 90), industry, tag_m, address: region.replaceAll('/', '') }
}

function job({ detail_id }: Favourite): Row | undefined {
  const found = jobs.find(detail_id)
  if (!found) return undefined
  const { title, address, company_images, company_name, education, experience, salary } = jobRow(found)
  const known = [education, experience].filter((name) => name !== '不限').join(' ')
  return { detail_id, images: company_images, title, show_up: known || '学历经验不限', show_up_a: salary, show_center: company_name, show_down: address.replaceAll('/', '') }
}
/** 1 ordinary jobs, 2 the labour market. */
export const jobKind = (id: number): number => jobs.find(id)?.type ?? 0

function keeping({ detail_id, type }: Favourite): Row | undefined {
  const kind = keptKind(type)
  const row = kind && keptRow(kind, detail_id)
  return row && { ...row, xinxi_id: detail_id, type }
}

function renovation({ detail_id: id }: Favourite): Row {
  const dice = new Dice(id * 5 + 3)
  const [title, type] = dice.pick([['匠心整装', '装修设计'], ['瓷都建材城', '瓷砖卫浴'], ['木语全屋定制', '家具定制']] as const)
  return { zx_id: id, images: pictures('shop', id + 30, 2).split(','), select_type: id % 3 === 1 ? 1 : 0, title: `${title}（${place(dice).name}店）`, type, activity: id % 2 ? '到店送全屋量房设计' : '' }
}

function install({ detail_id }: Favourite): Row | undefined {
  const row = installers.find(detail_id)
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

/*
 * Answers a public list request by making up a record for each id it is given. Nothing is stored:
 * the id seeds the dice, so the same id yields the same figures every time.
 */
import { ids, type Endpoint } from '../endpoint'
import { picture } from '../pictures'
import { Dice } from '../random'
import { paged } from '../records'

const commitment = { service_time: '8:00-20:00', service_commitment: '不满意免费返工' }
/**
 * The amount is a multiple of ten; a roll of 12 gives "120.00".
 */
const fee = (dice: Dice, mesure: string) => ({ fees: `${dice.roll(8, 40) * 10}.00`, mesure })

/** The public lists by the ids that an agent shares; every id has a record. */
const shared =
  (picture: (id: number) => string, row: (dice: Dice) => object): Endpoint =>
  (fields) => {
    // Each id gets its own dice, so a record doesn't depend on its neighbours in the list. Id 2 is
    // seeded with 31.
    const rows = ids(fields.ids).map((id) => ({ id, images: picture(id), ...row(new Dice(id * 13 + 5)) }))
    // The page size equals the number of rows, so all of them fit on one page.
    return paged(rows, { pageNum: rows.length })
  }
const work = (id: number) => picture('work', id)

export const endpoints: Record<string, Endpoint> = {
  'api/az/installList': shared(work, (dice) => ({ title: '空调安装维修', service_type: '空调', service_skills: '安装 加氟', experience: '8年经验', certificate: '电工证', ...commitment, ...fee(dice, '台') })),
}

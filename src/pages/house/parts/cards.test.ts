/*
 * Checks the text that listingCard yields for a row at a place, on a screen of a given kind. row()
 * supplies a base listing that each case overrides, and shown() flattens the card into one string.
 * The table thereby exposes how places differ in number format, choice of body and fallback.
 */
import { expect, test } from 'vitest'
import { listingCard, type CardPlaceName } from './cards'
import type { ListingRow } from './listings'

/** Without `type`, which the lists of one kind need not send. */
const row = (fields: object) =>
  ({
    id: 1,
    house_type_id_name: '住宅',
    rq_name: '锦绣花园',
    title: '标题',
    room: '3',
    hall: 2,
    kitchen: '0',
    floorage: '120.00',
    region: '番禺区',
    address: '市桥路1号',
    images: 'a.png,b.png',
    publish_type_name: '房东',
    show_name: '王先生',
    contact_name: '李女士',
    ...fields,
  }) as ListingRow

/**
 * Empty parts are dropped, so a card with only a cover reads as ''. Of the tags only the second is
 * kept, which home bodies use for the publisher.
 */
function shown(place: CardPlaceName, kind: number, fields: object): string {
  const { title, lines = [], price, priceNote, tags = [] } = listingCard(row(fields), place, kind)
  return [title, ...lines, price, priceNote, tags[1]].filter(Boolean).join(' · ')
}

/**
 * 6万 over 120 m² works out at 60000 / 120 = 500, while the stated unit price is 500.50, so the
 * expected text tells which of the two a place shows.
 */
const sale = { price: '6.00', refer_unit_price: '500.50' }
const rental = { rent: '2000.50', rent_unit: '元/月', lease_type_name: '', house_type_id_name: '厂房' }
const newHome = { all_house_type_name: '-', all_floorage_name: '78-143m²', point_name: '朝南', refer_unit_price: '0.00' }
const nulls = { rq_name: null, show_name: null, region: null, floorage: null, all_floorage_name: null, rent_unit: null }

// In lists a sale screen treats a row of type 2 as a sale, but a rental screen leaves a row of
// type 1 bare.
test.each<[CardPlaceName, number, object, string]>([
  ['lists', 1, { ...sale, type: 2 }, '锦绣花园 3室2厅 · 120m² 丨 番禺区 · 6万 · 500元/㎡ · 房东:王先生'],
  ['lists', 2, { ...rental, type: '2' }, '标题 3室2厅 · 整租 丨 120.00m² 丨 番禺区 · 2000.50元/月 · 房东:王先生'],
  ['lists', 2, { ...sale, type: 1 }, ''],
  ['lists', 3, { ...newHome, type: 3 }, '锦绣花园 · 建面 78-143m² 朝南 丨 番禺区 · 0元/㎡'],
  ['lists', 2, { ...nulls, type: 2 }, '3室2厅 · 整租 · 0 · 房东:'],
  ['strips', 1, sale, '锦绣花园 3室2厅 · 120㎡ 丨 番禺区 · 6万 · 500.50元/㎡ · 房东:王先生'],
  ['strips', 3, newHome, '锦绣花园 - · 建面 78-143m² 丨 番禺区 · 待定'],
  ['strips', 3, nulls, '建面 · 待定'],
  ['community', 1, { price: '66.00', refer_unit_price: '0.00' }, '锦绣花园 3室2厅 · 120m² 丨 番禺区 · 66万 · 房东:王先生'],
  ['community', 2, rental, '标题 3室2厅 · 120m² 丨 番禺区 · 2000.5元/月 · 房东:王先生'],
  ['publisher', 3, { ...newHome, type: 3 }, '锦绣花园 3室2厅 · 建面 120m²朝南 丨 番禺区 · 0元/㎡ · 房东:李女士'],
  ['shared', 4, { type: 4, rent: '3500.00', rent_unit: null }, '标题 · 面积 120m² · 3500.00'],
  ['searchMap', 1, { ...rental, type: 2 }, '标题 3室2厅 · 整租 丨 120.00m² 丨 番禺区 · 2000.5元/月 · 房东:王先生'],
  ['areaMap', 6, { ...sale, type: '1' }, '锦绣花园 3室2厅 · 120m² 丨 市桥路1号 · 6万 · 500元/㎡ · 房东:王先生'],
  ['earlyMap', 1, { ...sale, type: 1 }, '标题 · 3室2厅 · 120.00m² 丨 番禺区 · 6万'],
])('the card in %s of kind %i for %j', (place, kind, fields, text) => expect(shown(place, kind, fields)).toBe(text))

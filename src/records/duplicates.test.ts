import { beforeEach, expect, test } from 'vitest'
import { endSession, startSession } from '@/store/session'
import { listingDuplicates } from './duplicates'

beforeEach(() => endSession())

const listing = {
  id: 7,
  type: 1,
  publisher: 2,
  publisher_name: '陈志远',
  createtime: 1_793_000_000,
  images: '',
  house_type_id_name: '住宅',
  rq_id_name: '锦绣花园',
  title: '标题',
  price: '268.00',
  rent: '5000',
  rent_unit: '元/月',
  room: '3',
  hall: 0,
  kitchen: '1',
  toilet: '1',
  region: '广东省/广州市/番禺区',
  floorage: '89.50',
}

test('a listing that names an owner already is known by its community, or else by its title', () => {
  expect(listingDuplicates.card(listing)).toMatchObject({
    picture: null,
    title: '锦绣花园',
    price: '268.00万',
    lines: ['3室1厨1卫 广东省/广州市/番禺区 89.5平', expect.stringMatching(/^陈志远.2026-10-\d\d录入$/)],
  })
  expect(listingDuplicates.card({ ...listing, type: '4', house_type_id_name: '' })).toMatchObject({ title: '标题', price: '5000/元/月' })
})

test('it opens under the scope of the broker who entered it, or of the company', () => {
  expect(listingDuplicates.open!(listing)).toEqual(['/pages/houseBroker/source/details', { id: 7, sb: 3 }])
  startSession({ token: 't', uid: 2, phone: '13800000002' })
  expect(listingDuplicates.open!({ ...listing, type: 4 })).toEqual(['/pages/houseBroker/source/storeTransferMy', { id: 7, sb: 1 }])
})

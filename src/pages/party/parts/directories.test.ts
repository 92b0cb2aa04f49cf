import { expect, it } from 'vitest'
import { homeBuilding, localLife, merchantCard, shortOfferName } from './directories'

it('asks each directory for a region in its own way', () => {
  const regions = ['广东省/广州市/番禺区', '广东省/广州市', '']
  expect(regions.map(localLife.region)).toEqual(regions)
  expect(regions.map(homeBuilding.region)).toEqual(['番禺区', '广州市', ''])
})

it('opens an offer by the names that its directory has for the merchant', () => {
  expect(localLife.offerQuery({ id: 3, name: '一间茶铺' }, { id: 8 })).toEqual({ id: 8, list_id: 3, name: '一间茶铺' })
  expect(homeBuilding.offerQuery({ id: 3, title: '瓷都建材' }, { id: 8 })).toEqual({ id: 8, uid: 3 })
})

it('shows amounts, names and cards as each directory does', () => {
  expect(['99.90', '128.00', undefined].map(localLife.price)).toEqual(['99.90', '128', '0'])
  expect(['99.90', '128.00', undefined].map(homeBuilding.price)).toEqual(['99', '128', '0'])
  expect(shortOfferName('一二三四五六七八九十十一')).toBe('一二三四五六七八九十十一')
  expect(shortOfferName('一二三四五六七八九十十一二')).toBe('一二三四五六七八九...')
  expect(merchantCard({ id: 1, title: '木语定制', images: null, type: '全屋定制', activity: '免费量房', select_type: '1' })).toMatchObject({
    picture: null,
    selected: '衣食住行',
    title: '木语定制',
    lines: ['全屋定制', undefined],
    tags: ['免费量房'],
  })
})

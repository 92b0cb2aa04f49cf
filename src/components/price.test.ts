import { expect, test } from 'vitest'
import { priceParts } from './price'

test.each([
  // Between the bars: what is shown large
  ['462万', '|462|万'],
  ['￥120.00/小时', '￥|120.00|/小时'],
  ['售价：60700元/㎡', '售价：|60700|元/㎡'],
  ['100元/2小时', '|100|元/2小时'],
  ['3000 - 5000/月', '|3000 - 5000|/月'],
  ['6600~8600元/月', '|6600~8600|元/月'],
  ['3000～5000元', '|3000～5000|元'],
  ['10000-15000元', '|10000-15000|元'],
  ['3K-5K', '|3K-5K|'],
  ['5千-8千/月', '|5千-8千|/月'],
  ['8千-1.2万元/月', '|8千-1.2万|元/月'],
  // Too long, or not one price
  ['12000.00-15000.00元', '12000.00-15000.00元'],
  ['满1000减100', '满1000减100'],
  ['1000减100', '1000减100'],
  ['售价：元/㎡', '售价：元/㎡'],
  ['万', '万'],
  ['面议', '面议'],
])('of the price %s, the number is large', (price, shown) => {
  const { before, number, unit, large } = priceParts(price)
  expect(large ? `${before}|${number}|${unit}` : before + number + unit).toBe(shown)
})

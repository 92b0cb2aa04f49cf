import { expect, test } from 'vitest'
import { earlyLevelOf, hasListings, inside, levelOf, levelsOf, markersOf, type Level, type DistrictArea } from './areas'

const districts: DistrictArea[] = [
  {
    id: 1,
    name: '番禺区',
    region: '广东省/广州市/番禺区',
    position: '113.38,22.93',
    house_num: 12,
    road: [
      { id: 10, name: '空路', position: '113.1,22.1', house_num: 0, rq: [] },
      {
        id: 11,
        name: '市桥路',
        position: '113.2,22.2',
        house_num: '12',
        rq: [
          { id: 20, name: '没有位置', position: ',', house_num: 3 },
          { id: 21, name: '没有房源', position: '113.3,22.3', house_num: 0 },
          { id: 22, name: '锦绣花园', position: '113.4,22.4', house_num: 9 },
        ],
      },
    ],
  },
  { id: 2, name: '空区', region: '广东省/广州市/空区', position: '113.5,22.5', house_num: 0, road: null },
  { id: 3, name: '不在图上', region: '', position: '', house_num: 5 },
]

test('the scale decides the level', () => {
  expect([10, 10.2, 14, 14.01].map(levelOf)).toEqual(['districts', 'roads', 'roads', 'communities'])
  expect([11.5, 12.3, 12.31, 16.3, 16.4].map(earlyLevelOf)).toEqual(['districts', undefined, 'roads', undefined, 'communities'])
})

const levels = levelsOf(districts, hasListings)
const names = (all: typeof levels) =>
  Object.keys(all).map((level) => markersOf(all, level as Level, ({ name }) => name!).map(({ text }) => text))

test('districts show even without listings or roads; roads and communities only with listings, except on the early map', () => {
  expect(names(levels)).toEqual([['番禺区', '空区'], ['市桥路'], ['锦绣花园']])
  expect(names(levelsOf(districts, () => true))).toEqual([
    ['番禺区', '空区'],
    ['空路', '市桥路'],
    ['没有房源', '锦绣花园'],
  ])
  expect(levels.communities).toMatchObject([{ id: 22, road_id: 11, region: '广东省/广州市/番禺区' }])
})

test('a tap goes to where listings are, or stays where there is nothing below', () => {
  expect(inside(levels.districts[0]!)).toEqual({ lng: 113.2, lat: 22.2 })
  expect(inside(levels.roads[0]!)).toEqual({ lng: 113.4, lat: 22.4 })
  expect(inside(levels.districts[1]!)).toEqual({ lng: 113.5, lat: 22.5 })
})

import { expect, test } from 'vitest'
import { inside, levelOf, levelsOf, markerOf, type DistrictArea } from './areas'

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
  { id: 2, name: '空区', region: '广东省/广州市/空区', position: '113.5,22.5', house_num: 0 },
  { id: 3, name: '不在图上', region: '', position: '', house_num: 5 },
]

test.each([
  [10, 0],
  [10.2, 1],
  [14, 1],
  [14.01, 2],
  [15, 2],
])('scale %d shows level %d', (scale, level) => expect(levelOf(scale, [11, 15])).toBe(level))

test('districts show even without listings, roads and communities only with some', () => {
  const levels = levelsOf(districts)
  expect(Object.values(levels).map((nodes) => nodes.map((node) => markerOf(node).text))).toEqual([
    ['番禺区12套', '空区0套'],
    ['市桥路12套'],
    ['锦绣花园9套'],
  ])
  expect(levels[2][0]).toMatchObject({ id: 22, road_id: 11, region: '广东省/广州市/番禺区' })
})

test('a tap goes to where listings are, or stays where there is nothing below', () => {
  const [district, empty] = levelsOf(districts)[0]
  expect(inside(district!)).toEqual({ lng: 113.2, lat: 22.2 })
  expect(inside(levelsOf(districts)[1][0]!)).toEqual({ lng: 113.4, lat: 22.4 })
  expect(inside(empty!)).toEqual({ lng: 113.5, lat: 22.5 })
})

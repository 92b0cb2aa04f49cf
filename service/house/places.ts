/*
 * Builds the places that listings refer to, once, when the module loads: five districts, their 18
 * roads and four communities on each road. Every level keeps a reference to the one above, and ids
 * count from 1 in the order of the lists.
 */
import { Dice } from '../random'

/** An open district of the house line, its roads, and their communities. */
export interface District {
  id: number
  region: string
  name: string
  /** Longitude, latitude. */
  position: [number, number]
}
export interface Road {
  id: number
  name: string
  district: District
  position: [number, number]
}
export interface Community {
  id: number
  name: string
  road: Road
  years: string
  position: [number, number]
}

const centres: [string, string, [number, number]][] = [
  ['广东省/广州市/番禺区', '市桥路 兴南大道 番禺大道北 南大公路', [113.3841, 22.9377]],
  ['广东省/广州市/天河区', '天河路 体育东路 黄埔大道 中山大道', [113.3612, 23.1247]],
  ['广东省/广州市/海珠区', '江南大道 新港中路 昌岗路 工业大道', [113.3172, 23.0833]],
  ['广东省/广州市/越秀区', '中山五路 环市东路 北京路', [113.2668, 23.1286]],
  ['广东省/佛山市/南海区', '桂城大道 海八路 灯湖西路', [113.1428, 23.0288]],
]
const names = '锦绣 丽江 华南 星河 翠湖 金色 阳光 保利 万科 中海 碧桂 云山 珠江 荔湾 东风 祈福'.split(' ')
const ends = '花园 新村 公馆 名苑 华庭 雅居 豪庭 小区'.split(' ')

/**
 * Shared by roads and communities, so the order in which they draw from it is part of the result.
 */
const dice = new Dice(7)
/**
 * Reach is in ten-thousandths of a degree: 350 moves a point by up to 0.035.
 */
const near = ([lng, lat]: [number, number], reach: number): [number, number] => [
  Number((lng + dice.roll(-reach, reach) / 10_000).toFixed(6)),
  Number((lat + dice.roll(-reach, reach) / 10_000).toFixed(6)),
]

export const districts: District[] = centres.map(([region, , position], at) => ({
  id: at + 1,
  region,
  name: region.split('/')[2]!,
  position,
}))
export const roads: Road[] = centres
  .flatMap(([, list], at) => list.split(' ').map((name) => ({ name, district: districts[at]! })))
  .map((road, at) => ({ ...road, id: at + 1, position: near(road.district.position, 350) }))
/**
 * The ending shifts by one after each round of 16 names; otherwise 0 and 16 would be called the
 * same.
 */
export const communities: Community[] = roads
  .flatMap((road) => Array.from({ length: 4 }, () => road))
  .map((road, at) => ({
    id: at + 1,
    name: names[at % names.length]! + ends[(at + Math.floor(at / names.length)) % ends.length]!,
    road,
    years: String(dice.roll(1996, 2022)),
    position: near(road.position, 60),
  }))

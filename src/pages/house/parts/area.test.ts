/*
 * Exercises useArea against a mocked client: beCurrent answers with the open regions,
 * road_get_all_rq with the communities of a road. place() puts a copied Area in a ref, so a test
 * drives the choose functions and reads back the area fields along with the typed flags and both
 * lists. An area without house_id starts loading inside useArea, so special replies are set before
 * place() runs, and settled() has to pass before loaded state is asserted.
 */
import { ref } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { api, beCurrent } from '@/api/client'
import { useArea, type Area, type AreaKind } from './area'

vi.mock('@/api/client', () => ({ beCurrent: vi.fn(), api: { house: { road_get_all_rq: vi.fn() } } }))
const openRegions = vi.mocked(beCurrent)
const communities = vi.mocked(api.house.road_get_all_rq)

const panyu = '广东省/广州市/番禺区'
const roads = [{ region: panyu, children: [{ id: 1, name: '市桥路' }] }]
const byHand = { id: 0, name: '手动添加' }
/**
 * The timer fires after the promise chains of the mocked replies have run.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve))

const full: Area = {
  region: panyu,
  road_id: 1,
  road_id_name: '市桥路',
  rq_id: 3,
  rq_name: '锦绣花园',
  address: '市桥路8号',
  construction_time: '2004',
}
function place(kind: AreaKind, fields: Partial<Area> = {}) {
  const area = ref({ ...full, ...fields })
  return { area, ...useArea(area, kind) }
}

// Resetting also drops call counts, on which the check that a stored listing loads nothing
// depends.
beforeEach(() => {
  openRegions.mockReset().mockResolvedValue(roads)
  communities.mockReset().mockResolvedValue([{ id: 3, name: '锦绣花园', years: '2004' }])
})

test('what depends on a choice goes with it, the year of the community included', async () => {
  const home = place({ community: true, years: true })
  home.chooseRoad({ id: 2, name: '兴南大道' })
  expect(home.area.value).toEqual({ ...full, road_id: 2, road_id_name: '兴南大道', rq_id: '', rq_name: '', construction_time: '' })
  home.chooseCommunity({ id: 5, name: '丽江花园', years: '1998' })
  expect(home.area.value).toMatchObject({ rq_id: 5, rq_name: '丽江花园', construction_time: '1998' })
  // Only typing the last listed name clears the address, so a new region leaves it standing.
  home.chooseRegion('广东省/广州市/天河区')
  expect(home.area.value).toMatchObject({ road_id: '', road_id_name: '', rq_id: '', construction_time: '', address: '市桥路8号' })
})

// Only exactly one open region yields roads: none and two both give an empty list, which switches
// road and community to typing.
test.each([
  ['none', [], true],
  ['several', [...roads, ...roads], true],
  ['one', roads, false],
])('%s open region: road and community are typed: %s', async (_, open, typed) => {
  openRegions.mockResolvedValue(open)
  const home = place({ community: true })
  await settled()
  expect(home.typed).toEqual({ road: typed, community: typed })
  expect(home.roads.value).toEqual(typed ? [] : [...roads[0]!.children, byHand])
})

test('what the list lacks is typed; the address goes with the last listed name', async () => {
  const home = place({ community: true })
  home.chooseCommunity(byHand)
  expect(home.area.value).toMatchObject({ rq_id: '', rq_name: '', address: '', position: '' })
  expect(home.typed).toEqual({ road: false, community: true })
  home.change({ address: '新地址' })
  home.chooseRoad(byHand)
  expect(home.area.value).toMatchObject({ road_id: '', address: '新地址' })
  // Without a community the road is the last listed name, so typing it clears the address that the
  // home above kept.
  const shop = place({})
  shop.chooseRoad(byHand)
  expect(shop.area.value).toMatchObject({ road_id: '', address: '', position: '' })
})

test('a late reply says nothing about the region chosen since', async () => {
  const home = place({ community: true })
  await settled()
  let late!: (reply: unknown) => void
  // Only the next call hangs. Its empty reply would set typed.road, but by then area.region is
  // panyu again and the reply is dropped.
  openRegions.mockReturnValueOnce(new Promise((resolve) => (late = resolve)))
  home.chooseRegion('西藏自治区/拉萨市/城关区')
  home.chooseRegion(panyu)
  late([])
  await settled()
  expect(home.typed.road).toBe(false)
})

test('a stored listing shows typed names as text, and loads its lists when they are opened', async () => {
  const typedRoad = { house_id: 9, road_id: '', rq_id: '' }
  expect(place({ community: true }, typedRoad).typed).toEqual({ road: true, community: true })
  expect(place({ listedRoad: true }, typedRoad).typed.road).toBe(false)
  const home = place({ community: true }, { house_id: 9 })
  expect(openRegions).not.toHaveBeenCalled()
  // Each list of a stored listing is a function until opened; an array here would give false and
  // fail the comparison.
  const opened = [home.roads.value, home.communities.value].map((list) => typeof list === 'function' && list())
  expect(await Promise.all(opened)).toEqual([
    [...roads[0]!.children, byHand],
    [{ id: 3, name: '锦绣花园', years: '2004' }, byHand],
  ])
})

test('a new region offers neither the roads nor the communities of the old one, also when its own fail to load', async () => {
  const home = place({ community: true }, { house_id: '' })
  home.chooseRoad({ id: 1, name: '市桥路' })
  await settled()
  expect([home.roads.value.length, home.communities.value.length]).toEqual([2, 2])
  openRegions.mockRejectedValueOnce(new Error('offline'))
  home.chooseRegion('广东省/广州市/天河区')
  // Both lists empty synchronously, before the request fails; the failure then leaves a function
  // that retries the load.
  expect([home.roads.value, home.communities.value]).toEqual([[], []])
  await settled()
  expect(home.roads.value).toBeTypeOf('function')
})

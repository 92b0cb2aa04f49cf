import { reactive, shallowRef, type Ref } from 'vue'
import { api, beCurrent } from '@/api/client'
import { patiently, tell } from '@/api/request'
import type { Option } from '@/api/types'
import { fetched, type Options } from '@/components/options'
import { listOf } from '@/utils/text'

export interface Community extends Option {
  years?: string | null
}

/** The address fields of a listing. A typed name has no id. */
export interface Area {
  region: string
  road_id: number | string
  road_id_name: string
  rq_id?: number | string
  rq_name?: string
  address: string
  position?: string
  construction_time?: string
  /** Set while a stored listing is edited. */
  house_id?: number | string
}

export interface AreaKind {
  /** The listing lies in a community. */
  community?: boolean
  /** The community also tells when it was built. */
  years?: boolean
  /** A stored road shows in the picker, even if it was typed. */
  listedRoad?: boolean
}

const byHand: Option = { id: 0, name: '手动添加' }
/** An address and its point on the map are cleared together. */
const nowhere = { address: '', position: '' }

/** Loads a picker's list. After a failure the list is a function, so that a tap on the picker tries again. */
async function loadInto(list: Ref<Options>, load: () => Promise<Option[] | undefined>): Promise<void> {
  const waiting = (list.value = [])
  try {
    const options = await patiently(load)
    if (options) list.value = options
  } catch (cause) {
    if (list.value === waiting) list.value = () => loadInto(list, load).then(() => [])
    tell(cause)
  }
}

/** The roads of a region, with the entry for typing one. A region that isn't open has none. */
async function roadsWithin(region: string): Promise<Option[]> {
  const open = listOf(await beCurrent('api/fwfw/get_house_open_region_road', { now_region: region }))
  return open.length === 1 ? [...listOf(open[0]!.children), byHand] : []
}

async function communitiesOn(road_id: Area['road_id']): Promise<Option[]> {
  const listed = listOf(await api.house.road_get_all_rq<Community[]>({ road_id }))
  return listed.length ? [...listed, byHand] : []
}

/** Region, road and community: each choice loads the list of the next. What the service doesn't list is typed. */
export function useArea(area: Ref<Area>, { community, years, listedRoad }: AreaKind) {
  const stored = Boolean(area.value.house_id)
  const typed = reactive({ road: stored && !area.value.road_id && !listedRoad, community: stored && !area.value.rq_id })
  const roads = shallowRef<Options>([])
  const communities = shallowRef<Options>([])
  const noCommunity: Partial<Area> = { ...(community && { rq_id: '', rq_name: '' }), ...(years && { construction_time: '' }) }
  const change = (changed: Partial<Area>) => void (area.value = { ...area.value, ...changed })

  const loadRoads = (region: string) =>
    loadInto(roads, async () => {
      const options = await roadsWithin(region)
      if (region !== area.value.region) return undefined
      typed.road = !options.length
      if (typed.road) typed.community = true
      return options
    })

  const loadCommunities = (road_id: Area['road_id']) =>
    loadInto(communities, async () => {
      const options = await communitiesOn(road_id)
      if (road_id !== area.value.road_id) return undefined
      typed.community = !options.length
      return options
    })

  function chooseRegion(region: string): void {
    change({ region, road_id: '', road_id_name: '', ...noCommunity })
    communities.value = []
    void loadRoads(region)
  }

  function chooseRoad({ id, name }: Option): void {
    if (id) {
      change({ road_id: id, road_id_name: name, ...noCommunity })
      if (community) void loadCommunities(id)
    } else {
      change({ road_id: '', road_id_name: '', ...noCommunity, ...(!community && nowhere) })
      communities.value = []
      typed.road = typed.community = true
    }
  }

  function chooseCommunity({ id, name, years: built }: Community): void {
    if (id) change({ rq_id: id, rq_name: name, ...(years && { construction_time: built ?? '' }) })
    else {
      change({ ...noCommunity, ...nowhere })
      typed.community = true
    }
  }

  const { region, road_id } = area.value
  if (stored) {
    // What a stored listing holds stays as it is; its lists load when they are opened.
    roads.value = fetched(() => roadsWithin(region), { cached: true })
    if (road_id) communities.value = fetched(() => communitiesOn(road_id), { cached: true })
  } else if (region) void loadRoads(region)

  return { typed, roads, communities, change, chooseRegion, chooseRoad, chooseCommunity }
}

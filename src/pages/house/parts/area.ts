import { reactive, type Ref } from 'vue'
import { api, beCurrent } from '@/api/client'
import type { Option } from '@/api/types'
import { show } from '@/platform/notices'

/** `CommunityEntry` */
export interface Community extends Option {
  years?: string | null
}

/** Where a listing lies, as its record says it. A typed name has no id. */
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
  house_id?: number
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
/** Whoever names another place says anew where it lies on the map. */
const nowhere = { address: '', position: '' }

/** The options that follow from a choice, or a word about the choice that is missing. */
async function after<Id>(chosen: Id, missing: string, load: (chosen: Id) => Promise<Option[]>): Promise<Option[]> {
  if (!chosen) show(missing)
  return load(chosen)
}

/**
 * Region, road and community, each offered by the one before it. What the service doesn't list is
 * typed, and so is everything below it.
 */
export function useArea(area: Ref<Area>, { community, years, listedRoad }: AreaKind) {
  const stored = area.value.house_id !== undefined
  const typed = reactive({ road: stored && !area.value.road_id && !listedRoad, community: stored && !area.value.rq_id })
  const noCommunity: Partial<Area> = { ...(community && { rq_id: '', rq_name: '' }), ...(years && { construction_time: '' }) }
  const change = (changed: Partial<Area>) => void (area.value = { ...area.value, ...changed })

  async function loadRoads(region: string): Promise<Option[]> {
    if (!region) return []
    const open = await beCurrent<{ children: Option[] }[]>('api/fwfw/get_house_open_region_road', { now_region: region })
    if (region !== area.value.region) return []
    const [only, ...others] = open ?? []
    typed.road = !only || others.length > 0
    if (typed.road) typed.community = true
    return typed.road ? [] : [...only!.children, byHand]
  }

  async function loadCommunities(road: Area['road_id']): Promise<Option[]> {
    if (!community || !road) return []
    const listed = await api.house.road_get_all_rq<Community[]>({ road_id: road })
    if (road !== area.value.road_id) return []
    typed.community = !listed?.length
    return typed.community ? [] : [...listed, byHand]
  }

  function chooseRegion(region: string): void {
    change({ region, road_id: '', road_id_name: '', ...noCommunity })
    void loadRoads(region)
  }

  function chooseRoad({ id, name }: Option): void {
    if (id) {
      change({ road_id: id, road_id_name: name, ...noCommunity })
      void loadCommunities(id)
    } else {
      change({ road_id: '', road_id_name: '', ...noCommunity, ...(!community && nowhere) })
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

  if (!stored) void loadRoads(area.value.region)

  return {
    typed,
    change,
    chooseRegion,
    chooseRoad,
    chooseCommunity,
    roads: () => after(area.value.region, '请先选择区域', loadRoads),
    communities: () => after(area.value.road_id, '请先选择道路', loadCommunities),
  }
}

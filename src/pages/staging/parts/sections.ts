import { markRaw, type Component } from 'vue'
import IconBuildings from '~icons/ph/buildings-duotone'
import IconChart from '~icons/ph/chart-bar-duotone'
import IconDeposit from '~icons/ph/shield-check-duotone'
import IconLetter from '~icons/ph/seal-check-duotone'
import IconMap from '~icons/ph/map-trifold-duotone'
import IconMen from '~icons/ph/gender-male-duotone'
import IconMoney from '~icons/ph/hand-coins-duotone'
import IconPeople from '~icons/ph/users-three-duotone'
import IconWomen from '~icons/ph/gender-female-duotone'
import IconWork from '~icons/ph/broom-duotone'
import { IndustryId, type AgentMembership } from '@/api/types'
import type { QueryInput } from '@/platform/addresses'
import type { Route } from '@/routes'

export interface WorkbenchTile {
  name: string
  icon: Component
  link: Route
  query?: QueryInput
}
export interface WorkbenchSection {
  name: string
  tiles: WorkbenchTile[]
}

const tile = (name: string, icon: Component, link: Route, query?: QueryInput): WorkbenchTile => ({ name, icon: markRaw(icon), link, query })

const statistics = (type: number) => tile('数据统计', IconChart, '/pages/datastatistics/datastatistics', { type })
const commission = (link: Route) => tile('佣金单', IconMoney, link)
const letters = (screen: Route) => tile('确认书', IconLetter, screen)

/** The tools of each line in which an agent can work. */
const sections: Partial<Record<IndustryId, WorkbenchSection>> = {
  [IndustryId.house]: {
    name: '房屋经纪人',
    tiles: [
      tile('房源信息', IconBuildings, '/pages/houseBroker/source'),
      tile('客源信息', IconPeople, '/pages/houseBroker/visitor'),
      statistics(1),
      commission('/pages/houseBroker/comNote'),
      letters('/pages/houseBroker/source/RoomOk'),
    ],
  },
  [IndustryId.marriage]: {
    name: '红娘',
    tiles: [
      tile('男客户信息', IconMen, '/pages/matchmaker/matchmaker', { sex: '男' }),
      tile('女客户信息', IconWomen, '/pages/matchmaker/matchmaker', { sex: '女' }),
      statistics(2),
      commission('/pages/Hcommission/Hcommission'),
      letters('/pages/houseBroker/source/RoomOkhn'),
    ],
  },
  [IndustryId.housekeeping]: {
    name: '家政顾问',
    tiles: [
      tile('家政工作', IconWork, '/pages/Housekeeping/broker/personnela'),
      tile('家政人员', IconPeople, '/pages/Housekeeping/broker/personnelb'),
      statistics(4),
      commission('/pages/Jcommission/Jcommission'),
      letters('/pages/houseBroker/source/RoomOkjz'),
    ],
  },
  [IndustryId.install]: {
    name: '安装维修',
    tiles: [
      tile('人员信息', IconPeople, '/pages/maintenance/maintenance'),
      statistics(5),
      commission('/pages/Acommission/Acommission'),
      letters('/pages/houseBroker/source/RoomOkaz'),
    ],
  },
}

const locks: WorkbenchSection = { name: '开锁换锁', tiles: [tile('保证金', IconDeposit, '/pages/my/bondMoney', { type: 3 })] }

/** The sections of a workbench, in the order of the memberships; the deposit of a lock service comes first. */
export function sectionsOf(memberships: readonly Pick<AgentMembership, 'id' | 'map'>[], lockService: boolean): WorkbenchSection[] {
  const own = memberships.flatMap(({ id, map }) => {
    const section = sections[id]
    if (!section) return []
    const staffMap = map === true ? [tile('地图调度', IconMap, '/pages/mapScheduling/mapNvue', { id })] : []
    return [{ ...section, tiles: [...section.tiles, ...staffMap] }]
  })
  return lockService ? [locks, ...own] : own
}

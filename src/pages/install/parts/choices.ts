import { beCurrent } from '@/api/client'
import { byName, namesOf } from '@/components/options'

/** The `type_id` of each dictionary of the line. Records keep the names of what was chosen. */
export const InstallConfigType = {
  certificate: 1,
  experience: 2,
  serviceTime: 3,
  area: 4,
  commitment: 5,
  moreMatters: 6,
  recommendingWay: 7,
  recommendingResult: 8,
  invalidReason: 9,
} as const

export const dictionary = (type: number) => namesOf(() => beCurrent(`api/az/get_configtype?type_id=${type}`))
export const skills = namesOf(() => beCurrent('api/az/installType'))

export const any = '不限'
export const trades = byName(['安装', '维修'])
export const feeUnits = byName(['平方', '小时', '个', '台', '最低起步价'])

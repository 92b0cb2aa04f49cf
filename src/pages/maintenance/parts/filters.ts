import { prefetched, type Options } from '@/components/options'
import type { Choice, FilterColumn, FilterRow } from '@/lists/filters'
import { any, dictionary, InstallConfigType, skills, trades } from '@/pages/install/parts/choices'
import { oneOf, qualificationRows } from '@/pages/install/parts/filters'
import { recordSorts } from '@/records/office/lists'
import { split } from '@/utils/text'
import { stateNames, Status } from './records'

const listOf = (key: string, title: string, options: Options): FilterColumn => ({
  kind: 'options',
  any,
  again: 'closes',
  key,
  title,
  options,
})
const anyOf = (key: string, label: string, options: Options): FilterRow => ({
  kind: 'chips',
  any,
  several: true,
  listOrder: true,
  key,
  label,
  options,
})

/** Only a district is shown in the bar, cut after five characters. */
function district({ region }: Choice): string | undefined {
  const name = split(region as string, '/')[2]
  return name && name.length > 5 ? `${name.slice(0, 5)}...` : name
}

const networks = [Status.public, Status.internal].map((id) => ({ id, name: stateNames[id]! }))

/** The filter bar of the company's list. Calling it requests the option lists. */
export const recordFilters = (): FilterColumn[] => [
  { kind: 'regionPopup', key: 'region', title: '城市', closeClears: true, shows: district },
  listOf('regionalism', '区域', prefetched(dictionary(InstallConfigType.area))),
  listOf('service_type', '服务类型', trades),
  {
    kind: 'rows',
    title: '服务技能',
    shows: ({ service_skills }) => service_skills as string,
    rows: [anyOf('service_skills', '服务技能', prefetched(skills))],
  },
  {
    kind: 'rows',
    title: '筛选',
    rows: [
      ...qualificationRows(['请输入', '请输入']),
      { ...anyOf('service_commitment', '服务承诺', prefetched(dictionary(InstallConfigType.commitment))), outlastsReset: true },
      { ...oneOf('status_copy', '内外网', networks), number: true },
    ],
  },
  { ...recordSorts('跟进', 'dynamic_time'), number: true, shows: false, again: 'clears' },
]

import { shallowReactive } from 'vue'
import { beCurrent } from '@/api/client'
import { KeepingConfigType } from '@/api/dictionaries'
import type { Endpoint } from '@/api/endpoints'
import type { Fields } from '@/api/request'
import type { Option } from '@/api/types'
import { once, type Options } from '@/components/options'
import type { FilterColumn, FilterRow } from '@/lists/filters'
import { branch, byName, chips, levelsOf, more } from '@/pages/Housekeeping/parts/lists'
import { nativePlace, region, short } from '@/pages/Housekeeping/parts/office/lists'
import { asSent, listOf } from '@/utils/text'

/** Sends the request at once; the panel that opens later finds its reply, or asks again after a failure. */
function early<T>(ask: () => Promise<T>): () => Promise<T> {
  void ask()
  return ask
}
const names = (url: Endpoint, fields?: Fields) => early(byName(url, fields))
const options = async (url: Endpoint, fields?: Fields) => listOf(await beCurrent<Option[] | null>(url, fields))

const oneOf = (title: string, key: string, entries: Options, any?: string): FilterColumn => ({
  kind: 'options',
  title,
  key,
  any,
  options: entries,
  shows: (choice) => short(asSent(choice[key])),
})
const listed = (title: string, key: string, url: Endpoint, fields?: Fields) => oneOf(title, key, names(url, fields), '不限')
const hours = () => listed('时间', 'service_time', 'api/jz/get_configtype', { type_id: KeepingConfigType.serviceTime })

/** Types and their skills, which are fetched when a type is tapped. The bar shows the chosen name of one `level`. */
function types(title: string, url: Endpoint, level: 0 | 1): FilterColumn {
  function withSkills({ id, name }: Option) {
    const skills = byName(url, { pid: id })
    const entry = shallowReactive({
      ...branch(name, []),
      load: async (): Promise<unknown> => Object.assign(entry, branch(name, ['不限', ...(await skills()).map((skill) => skill.name)])),
    })
    return entry
  }
  const tree = early(
    once(async () => [branch('不限', ['不限']), ...(await options(url, { pid: 0 })).filter(({ name }) => name !== '不限').map(withSkills)]),
  )
  return { kind: 'tree', title, key: 'type', options: tree, marksCategory: true, shows: ({ type }) => short(levelsOf(type)[level]) }
}

/** Offered as the service lists them, with its own "不限" if it has one. */
const educations = () =>
  early(once(async () => (await options('api/jz/education')).map(({ name }) => ({ id: name === '不限' ? '' : name, name }))))

const range = (label: string, key: string): FilterRow => ({ kind: 'range', label, key, between: '-', placeholders: ['请输入', '请输入'] })
const sex: FilterRow = {
  ...chips(
    '性别',
    'sex',
    ['男', '女'].map((name, id) => ({ id, name })),
  ),
  number: true,
}
const work = () => [chips('工作时间', 'jobtime', names('api/jz/jobTime')), chips('经验', 'experience', names('api/jz/experience'))]

/** The filter columns of each kind. Building them requests their option lists. */
export const filtersOf = {
  job: () => [
    region,
    nativePlace,
    types('服务类型', 'api/jz/jobType', 0),
    oneOf('学历', 'education', educations()),
    more(range('年龄', 'age'), range('工资', 'salary'), sex, ...work()),
  ],
  cleaning: () => [region, types('类型', 'api/jz/clearTypeof', 1), hours()],
  recycling: () => [region, listed('类型', 'service_type', 'api/jz/recoveryTypeR', { type_id: 10 }), hours()],
  moving: () => [
    region,
    listed('类型', 'service_type', 'api/jz/movehouseType', {}),
    listed('技能', 'service_skills', 'api/jz/movehouseTypeJ', {}),
    hours(),
    { ...more(range('价格', 'fees')), shows: false },
  ],
  worker: () => [
    region,
    nativePlace,
    { ...types('服务类型', 'api/jz/jobType', 0), check: ({ type }) => levelsOf(type).length < 2 && '请选择服务类型和技能' },
    more(
      range('年龄', 'age'),
      sex,
      { kind: 'chips', label: '学历', key: 'education', options: educations() },
      ...work(),
      chips('期望薪资', 'salary', names('api/jz/salary')),
    ),
  ],
} satisfies Record<string, () => FilterColumn[]>

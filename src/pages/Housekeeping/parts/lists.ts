import { beCurrent } from '@/api/client'
import type { Endpoint, EndpointWithQuery } from '@/api/endpoints'
import type { Fields } from '@/api/request'
import type { Option } from '@/api/types'
import { once } from '@/components/options'
import { textQueryOf, type Choice, type FilterColumn, type FilterRow } from '@/lists/filters'
import { split } from '@/utils/text'
import type { KeepingName } from '@/records/keepingKinds'

/** What the public lists of the kinds differ in; the rest is one screen. */
export interface KeepingList {
  search: string
  searchKey: string
  /** The field of the region; some lists name it after the company's area. */
  region?: string
  /** Goes along with every request. */
  always?: Fields
  columns: readonly FilterColumn[]
  /** The last word on the query, where the service wants a choice in another form. */
  query?: (fields: Record<string, string>) => Record<string, string>
}

export const named = (...names: string[]): Option[] => names.map((name) => ({ id: name, name }))

type Ask = () => Promise<readonly Option[]>
/** The service has entries for no choice; the bar brings its own. */
const real = (options: readonly Option[]) => options.filter(({ name }) => name !== '不限')
const byId = (call: Endpoint | EndpointWithQuery): Ask => once(async () => real(await beCurrent<Option[]>(call)))
/** Most records store the names of what was chosen, so these are what is asked for. */
export const byName = (call: Endpoint | EndpointWithQuery): Ask =>
  once(async () => (await byId(call)()).map(({ name }) => ({ id: name, name })))

/** Types with their skills. A skill is asked for together with its type: 家电清洗/空调清洗. */
const tree = (call: Endpoint) =>
  once(async () => {
    const types = real(await beCurrent<Option[]>(call, { pid: 0 }))
    return Promise.all(
      types.map(async ({ id, name }) => {
        const skills = real(await beCurrent<Option[]>(call, { pid: id }))
        return { id: name, name, children: skills.map((skill) => ({ id: `${name}/${skill.name}`, name: skill.name })) }
      }),
    )
  })
export const branches = (title: string, call: Endpoint): FilterColumn => ({
  title,
  kind: 'tree',
  any: '不限',
  all: '全部',
  key: 'type',
  options: tree(call),
})

const region = (key = 'region'): FilterColumn => ({ title: '区域', kind: 'region', key })
export const home: FilterColumn = { title: '籍贯', kind: 'region', key: 'native_place' }
export const type = (title: string, key: string, options: Ask): FilterColumn => ({ title, kind: 'options', any: '不限', key, options })
export const more = (...rows: FilterRow[]): FilterColumn => ({ title: '筛选', kind: 'rows', rows })

const range = (label: string, key: string, unit = ''): FilterRow => ({ label, key, kind: 'range', unit })
export const chips = (label: string, key: string, options: Ask | readonly Option[], several = false): FilterRow => ({
  label,
  key,
  kind: 'chips',
  any: '不限',
  options,
  several,
})
const publisher = (label: string) =>
  chips(label, 'identity', [
    { id: 1, name: '公司' },
    { id: 2, name: '个人' },
  ])
const unit = chips('单位', 'mesure', named('平方', '小时', '个', '台'))
const time = chips('服务时间', 'service_time', byName('api/jz/get_configtype?type_id=10'))
const promises = (call: Endpoint) => chips('服务承诺', 'service_commitment', byName(call), true)

/** Parts a choice out of a tree into the fields of its levels, where a list has such a column. */
export const twoLevels = ({ type, ...fields }: Record<string, string>) => {
  if (type === undefined) return fields
  const [service_type = '', service_skills = ''] = split(type, '/')
  return { ...fields, service_type, service_skills }
}

/** Visitors look for a skill, whichever types of work it belongs to. */
const jobTypes = tree('api/jz/jobType')
const skill = type('技能', 'service_skills', async () => {
  const names = new Set((await jobTypes()).flatMap(({ children }) => children.map(({ name }) => name)))
  return named(...names)
})

export type ListedKind = Exclude<KeepingName, 'nanny'>

export const keepingLists: Record<ListedKind, KeepingList> = {
  cleaning: {
    search: '请输入标题搜索',
    searchKey: 'title',
    columns: [
      region(),
      branches('类型', 'api/jz/clearTypeof'),
      { title: '价格', kind: 'rows', rows: [range('价格', 'fees', '元')] },
      more(publisher('归属'), unit, time, promises('api/jz/jzclean_info_commitment')),
    ],
    query: twoLevels,
  },
  job: {
    search: '请输入家政工作编号搜索',
    searchKey: 'code',
    columns: [
      region(),
      home,
      skill,
      more(
        range('年龄', 'age', '岁'),
        range('工资', 'salary', '元'),
        chips('经验', 'experience', byName('api/jz/experience')),
        publisher('发布类型'),
      ),
    ],
    // Jobs know the place alone, without the way to it.
    query: (fields) => ({ ...fields, service_type: '', native_place: split(fields.native_place, '/').pop() ?? '' }),
  },
  worker: {
    search: '请输入家政人员编号搜索',
    searchKey: 'code',
    columns: [
      region(),
      home,
      skill,
      more(
        { label: '年龄', key: 'birthdate', kind: 'number' },
        chips('薪资', 'salary', byName('api/jz/salary')),
        chips('经验', 'experience', byName('api/jz/experience')),
        chips('学历', 'education', byName('api/jz/education')),
        publisher('身份'),
      ),
    ],
    query: (fields) => ({ ...fields, service_type: '' }),
  },
  recycling: {
    search: '请输入标题搜索',
    searchKey: 'keywords',
    columns: [
      region(),
      type('类别', 'service_type', byName('api/jz/recoveryTypeR')),
      more(publisher('归属'), time, promises('api/jz/recoveryTypeC')),
    ],
  },
  moving: {
    search: '请输入标题搜索',
    searchKey: 'keywords',
    columns: [
      region(),
      type('类型', 'service_type', byName('api/jz/movehouseType')),
      type('车型', 'che_type', byName('api/jz/movehouseChe')),
      more(
        { label: '价格', key: 'fees', kind: 'number' },
        unit,
        chips('服务技能', 'service_skills', byName('api/jz/movehouseTypeJ')),
        time,
        promises('api/jz/movehouseTypeC'),
      ),
    ],
  },
  lock: {
    search: '请输入标题搜索',
    searchKey: 'title',
    always: { type: 1 },
    columns: [region(), more({ label: '价格', key: 'fees', kind: 'range', unit: '元', joined: '-' })],
  },
  company: {
    search: '请输入家政公司名称搜索',
    searchKey: 'keywords',
    region: 'agent_id',
    always: { type: 1 },
    columns: [
      region('agent_id'),
      more(range('价格', 'low_price', '元'), chips('服务类型', 'service_type', byId('api/jz/serviceTypeList'), true)),
    ],
    query: ({ low_price_min = '', low_price_max = '', ...fields }) => ({
      ...fields,
      min_low_price: low_price_min,
      max_low_price: low_price_max,
    }),
  },
  training: {
    search: '请输入公司名称搜索',
    searchKey: 'keywords',
    region: 'agent_id',
    columns: [region('agent_id'), type('技能', 'training_type', byId('api/jz/trainingSkillsList'))],
  },
}

export function listQuery({ columns, query = (fields) => fields }: KeepingList, choice: Choice): Record<string, string> {
  return query(textQueryOf(columns, choice))
}

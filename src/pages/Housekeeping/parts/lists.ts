import { beCurrent } from '@/api/client'
import type { Endpoint, EndpointWithQuery } from '@/api/endpoints'
import { tell, type Fields } from '@/api/request'
import type { Option } from '@/api/types'
import { byName as optionsByName, once } from '@/components/options'
import { queryOf, type Choice, type FilterColumn, type FilterRow, type TreeOption } from '@/lists/filters'
import { asSent, listOf, split } from '@/utils/text'
import type { ListedKind } from './cards'

/** What the public lists of the kinds differ in; the rest is one screen. */
export interface KeepingList {
  search: string
  searchKey: string
  /** The field of the region; some lists name it after the company's area. */
  region?: string
  /** Goes along with every request. */
  always?: Fields
  /** Each opening of the list gets columns of its own, so that their options are fresh. */
  columns: () => FilterColumn[]
  /** Reshapes the fields of a choice, where the service takes them in another form. */
  query?: (fields: Fields) => Fields
}

export const named = (...names: string[]): Option[] => optionsByName(names)

export type Ask = () => Promise<readonly Option[]>
/** The service may have its own entry for "no filter"; the columns add theirs. */
export const fetchOptions = async (call: Endpoint | EndpointWithQuery, fields?: Fields) =>
  listOf(await beCurrent<Option[] | null>(call, fields)).filter(({ name }) => name !== '不限')
const byId = (call: Endpoint): Ask => once(() => fetchOptions(call))
/** Most records store the names of what was chosen, so lists filter by name. */
export const byName = (call: Endpoint | EndpointWithQuery, fields?: Fields): Ask =>
  once(async () => named(...(await fetchOptions(call, fields)).map(({ name }) => name)))

/** Joins a type and a skill in one choice. Names may hold any printable character, "/" included. */
const LEVEL = '\n'
export const branch = (type: string, skills: string[]): TreeOption => ({
  id: type,
  name: type,
  children: skills.map((name) => ({ id: type + LEVEL + name, name })),
})
export const levelsOf = (choice: unknown): string[] => split(asSent(choice), LEVEL)

/** The types of an endpoint, each with its skills. */
const typeTree = (call: Endpoint) =>
  once(async () => {
    const skillsOf = async (pid: Option['id']) => (await fetchOptions(call, { pid })).map(({ name }) => name)
    return Promise.all((await fetchOptions(call, { pid: 0 })).map(async ({ id, name }) => branch(name, await skillsOf(id))))
  })
export const branches = (title: string, call: Endpoint): FilterColumn => ({
  title,
  kind: 'tree',
  any: '不限',
  all: '不限',
  key: 'type',
  options: typeTree(call),
})

const region = (key = 'region'): FilterColumn => ({ title: '区域', kind: 'region', key })
export const home: FilterColumn = { title: '籍贯', kind: 'region', key: 'native_place' }
export const type = (title: string, key: string, options: Ask): FilterColumn & { kind: 'options' } => ({
  title,
  kind: 'options',
  any: '不限',
  key,
  options,
})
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
const publisher = (label: string): FilterRow => ({
  ...chips(label, 'identity', [
    { id: 1, name: '公司' },
    { id: 2, name: '个人' },
  ]),
  number: true,
})
const unit = chips('单位', 'mesure', named('平方', '小时', '个', '台'))
const time = () => chips('服务时间', 'service_time', byName('api/jz/get_configtype?type_id=10'))
const promises = (call: Endpoint) => chips('服务承诺', 'service_commitment', byName(call), true)

/** Requests the options of all columns now, instead of when their panels open. A panel retries what failed. */
export function requestOptions(columns: FilterColumn[]): FilterColumn[] {
  const parts = columns.flatMap<FilterColumn | FilterRow>((column) => (column.kind === 'rows' ? column.rows : column))
  for (const part of parts) if ('options' in part && typeof part.options === 'function') part.options().catch(tell)
  return columns
}

/** Splits the choice of a type column into the fields of its two levels. */
export function twoLevels({ type, ...fields }: Fields): Fields {
  if (type === undefined) return fields
  const [service_type = '', service_skills = ''] = levelsOf(type).map((name) => (name === '不限' ? '' : name))
  return { ...fields, service_type, service_skills }
}

/** Visitors look for a skill, whichever types of work it belongs to. */
function skill(): FilterColumn {
  const jobTypes = typeTree('api/jz/jobType')
  return type('技能', 'service_skills', async () => {
    const names = new Set((await jobTypes()).flatMap(({ children }) => children.map(({ name }) => name)))
    return named(...names)
  })
}

export const keepingLists: Record<ListedKind, KeepingList> = {
  cleaning: {
    search: '请输入标题搜索',
    searchKey: 'title',
    columns: () => [
      region(),
      branches('类型', 'api/jz/clearTypeof'),
      { title: '价格', kind: 'rows', rows: [range('价格', 'fees', '元')] },
      more(publisher('归属'), unit, time(), promises('api/jz/jzclean_info_commitment')),
    ],
    query: twoLevels,
  },
  job: {
    search: '请输入家政工作编号搜索',
    searchKey: 'code',
    columns: () => [
      region(),
      home,
      skill(),
      more(
        range('年龄', 'age', '岁'),
        range('工资', 'salary', '元'),
        chips('经验', 'experience', byName('api/jz/experience')),
        publisher('发布类型'),
      ),
    ],
    // Jobs are filtered by the last name of the path alone.
    query: (fields) => ({ ...fields, service_type: '', native_place: split(asSent(fields.native_place), '/').pop() ?? '' }),
  },
  worker: {
    search: '请输入家政人员编号搜索',
    searchKey: 'code',
    columns: () => [
      region(),
      home,
      skill(),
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
    columns: () => [
      region(),
      type('类别', 'service_type', byName('api/jz/recoveryTypeR')),
      more(publisher('归属'), time(), promises('api/jz/recoveryTypeC')),
    ],
  },
  moving: {
    search: '请输入标题搜索',
    searchKey: 'keywords',
    columns: () => [
      region(),
      type('类型', 'service_type', byName('api/jz/movehouseType')),
      type('车型', 'che_type', byName('api/jz/movehouseChe')),
      more(
        { label: '价格', key: 'fees', kind: 'number' },
        unit,
        chips('服务技能', 'service_skills', byName('api/jz/movehouseTypeJ')),
        time(),
        promises('api/jz/movehouseTypeC'),
      ),
    ],
  },
  lock: {
    search: '请输入标题搜索',
    searchKey: 'title',
    always: { type: 1 },
    columns: () => [region(), more({ label: '价格', key: 'fees', kind: 'range', unit: '元', joined: '-' })],
  },
  company: {
    search: '请输入家政公司名称搜索',
    searchKey: 'keywords',
    region: 'agent_id',
    always: { type: 1 },
    columns: () => [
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
    columns: () => [region('agent_id'), { ...type('技能', 'training_type', byId('api/jz/trainingSkillsList')), number: true }],
  },
}

export function listQuery({ columns, query = (fields) => fields }: KeepingList, choice: Choice): Fields {
  return query(queryOf(columns(), choice, ''))
}

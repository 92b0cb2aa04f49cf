import type { Options } from '@/components/options'
import { textQueryOf, type Choice, type FilterColumn, type FilterRow } from '@/lists/filters'
import { split } from '@/utils/text'
import { ageSpans, constellations, educations, maritalStates, nations, occupations, owned } from './choices'

/** "160-0" is at least 160. */
export const range = (key: string, label: string, words?: { unit?: string; placeholders?: [string, string] }): FilterRow => ({
  kind: 'range',
  key,
  label,
  joined: '-',
  open: '0',
  ...words,
})
const chips = (key: string, label: string, options: Options, several?: boolean): FilterRow => ({
  kind: 'chips',
  any: '不限',
  key,
  label,
  options,
  several,
})
const anyOf = (key: string, label: string, options: Options) => chips(key, label, options, true)

export const profileFilters: FilterColumn[] = [
  { kind: 'region', key: 'x_address', title: '现居地' },
  { kind: 'region', key: 'domicile', title: '籍贯' },
  { kind: 'options', any: '不限', key: 'age', title: '年龄', options: ageSpans },
  {
    kind: 'rows',
    title: '筛选',
    rows: [
      range('height', '身高(cm)'),
      anyOf('education', '学历', async () => [...(await educations())].reverse()),
      anyOf('hun', '婚姻', maritalStates),
      anyOf('industry', '行业', occupations),
      chips('fang', '买房情况', owned),
      chips('che', '买车情况', owned),
      chips('publish_type', '发布类型', [
        { id: 1, name: '公司' },
        { id: 2, name: '个人' },
      ]),
      anyOf('d_industry', '择偶行业', occupations),
      range('income', '收入', { unit: '元' }),
      anyOf('nation', '民族', nations),
      anyOf('constellation', '星座', constellations),
    ],
  },
]

/** The service looks for a region by its last name alone. */
const lastName = (path: string | undefined) => split(path, '/').pop() ?? ''
export const profileQuery = (choice: Choice): Record<string, string> => {
  const query = textQueryOf(profileFilters, choice)
  return { ...query, x_address: lastName(query.x_address), domicile: lastName(query.domicile) }
}

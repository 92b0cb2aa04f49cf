import type { Endpoint } from '@/api/endpoints'
import type { CardContent } from '@/components/RecordCard.vue'
import { wageText, type KeepingRow } from '@/pages/Housekeeping/parts/cards'
import { recordKinds } from '@/records/kinds'
import type { Route } from '@/routes'
import { beside, feeUnit, split } from '@/utils/text'

/** A shared record, of any kind: which facts are filled depends on it. */
export type Shared = KeepingRow

interface SharedKind {
  url: Endpoint
  details: Route
  card: (row: Shared) => CardContent
}

const text = (value: Shared[string]): string => String(value ?? '')
const withUnit = (value: Shared[string], unit: string): string => (value ? text(value) + unit : '')
/** Side by side, also those of which a record has several. */
const facts = (row: Shared, names: string): string => beside(...names.split(' ').flatMap((name) => split(text(row[name]))))
const fee = ({ fees, mesure }: Shared): string => (fees ? `￥${Math.trunc(Number(fees))}${feeUnit(mesure)}` : '')
const offer = (row: Shared): string => facts(row, 'service_type service_skills')
const promises = (row: Shared): string => facts(row, 'service_time service_commitment')

const kind = (
  url: Endpoint,
  { details }: { details: Route },
  title: string,
  lines: (row: Shared) => string[],
  price?: (row: Shared) => string,
): SharedKind => ({
  url,
  details,
  card: (row) => ({ picture: split(text(row.images))[0] ?? null, title: text(row[title]), lines: lines(row), price: price?.(row) }),
})

const job = (row: Shared) => [facts(row, 'service_skills'), facts(row, 'sex monthly_holiday jobtime')]
const wage = (row: Shared) => (row.salary_min && row.salary_max ? wageText(row) : '')
const worker = (row: Shared) => [
  offer(row),
  beside(text(row.sex), withUnit(row.age, '岁'), withUnit(split(text(row.native_place), '/')[0], '人')),
  facts(row, 'education experience'),
]
const member = (row: Shared) => [
  beside(text(row.hun), withUnit(row.age, '岁'), withUnit(row.height, 'cm'), facts(row, 'education asde')),
  `爱情宣言： ${text(row.love_text) || '-'}`,
]

/** `ShareLandingType`: the kinds of records that agents share in batches, each with what tells a stranger most. */
export const sharedKinds: Partial<Record<string, SharedKind>> = {
  clearing: kind('api/jz/cleanInfoList', recordKinds.cleaning, 'title', (row) => [offer(row)], fee),
  work: kind('api/jz/jobList', recordKinds.job, 'service_type', job, wage),
  user: kind('api/jz/housekeepingUserList', recordKinds.worker, 'publisher_name', worker),
  move: kind('api/jz/moveHouseList', recordKinds.moving, 'title', (row) => [offer(row), facts(row, 'che_type'), promises(row)], fee),
  recovery: kind('api/jz/recoveryList', recordKinds.recycling, 'title', (row) => [facts(row, 'service_type'), promises(row)]),
  marriage: kind('api/hy/marriageList', recordKinds.marriage, 'name', member),
  install: kind(
    'api/az/installList',
    recordKinds.install,
    'title',
    (row) => [offer(row), facts(row, 'experience certificate'), promises(row)],
    fee,
  ),
}

import type { CardContent } from '@/components/RecordCard.vue'
import { recordKinds } from '@/records/kinds'
import { beside, feeUnit, getPrice, split } from '@/utils/text'

/** A shared record, as far as its card reads it; which fields are filled depends on its kind. */
export interface SharedRecordRow {
  id: number
  images?: string
  [fact: string]: string | number | null | undefined
}

interface SharedKind {
  url: string
  details: string
  card: (row: SharedRecordRow) => Omit<CardContent, 'picture'>
}

const text = (value: SharedRecordRow[string]) => String(value ?? '')
const line = (row: SharedRecordRow, ...fields: string[]) => beside(...fields.map((field) => row[field]))
const titled = (row: SharedRecordRow, title: string, ...lines: string[]) => ({ title: text(row[title]), lines })

const fee = ({ fees, mesure }: SharedRecordRow) => `￥${fees ? Math.trunc(Number(fees)) : ''}${feeUnit(mesure)}`

function pay({ salary_min, salary_max }: SharedRecordRow): string {
  if (!salary_min || !salary_max) return ''
  const [from, to] = [getPrice(salary_min), getPrice(salary_max)]
  return `${from === to ? from : `${from}~${to}`}元/月`
}

const person = (row: SharedRecordRow) => ({
  ...row,
  age: row.age && `${row.age}岁`,
  height: row.height && `${row.height}cm`,
  from: row.native_place && `${split(text(row.native_place), '/')[0]}人`,
  state: row.hun === '未婚' || !row.hun ? '未婚' : '已婚',
})

/** `ShareLandingType`: the kinds of records that agents share in batches. */
export const sharedKinds: Partial<Record<string, SharedKind>> = {
  clearing: {
    url: 'api/jz/cleanInfoList',
    details: recordKinds.cleaning.details,
    card: (row) => ({ ...titled(row, 'title', line(row, 'service_type', 'service_skills')), price: fee(row) }),
  },
  work: {
    url: 'api/jz/jobList',
    details: recordKinds.housework.details,
    card: (row) => ({ ...titled(row, 'service_type', line(row, 'service_skills'), line(row, 'sex', 'monthly_holiday', 'jobtime')), price: pay(row) }),
  },
  user: {
    url: 'api/jz/housekeepingUserList',
    details: recordKinds.worker.details,
    card: (row) => titled(row, 'publisher_name', line(row, 'service_type', 'service_skills'), line(person(row), 'sex', 'age', 'from', 'education', 'experience')),
  },
  move: {
    url: 'api/jz/moveHouseList',
    details: recordKinds.moving.details,
    card: (row) => ({
      ...titled(row, 'title', line(row, 'service_type', 'service_skills'), line(row, 'che_type', 'service_time', 'service_commitment')),
      price: fee(row),
    }),
  },
  recovery: {
    url: 'api/jz/recoveryList',
    details: recordKinds.recycling.details,
    card: (row) => titled(row, 'title', line(row, 'service_type'), line(row, 'service_time', 'service_commitment')),
  },
  marriage: {
    url: 'api/hy/marriageList',
    details: recordKinds.marriage.details,
    card: (row) => titled(row, 'name', line(person(row), 'state', 'age', 'height', 'education', 'asde'), `爱情宣言： ${text(row.love_text) || '-'}`),
  },
  install: {
    url: 'api/az/installList',
    details: recordKinds.install.details,
    card: (row) => ({
      ...titled(row, 'title', line(row, 'service_type', 'service_skills'), line(row, 'experience', 'certificate', 'service_time', 'service_commitment')),
      price: fee(row),
    }),
  },
}

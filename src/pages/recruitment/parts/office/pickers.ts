import { useSelection } from '@/lists/selection'
import { pick } from '@/platform/screens'
import type { Colleague } from '@/records/office/colleagues'
import type { ShortCandidate } from './candidates'
import type { OrderRow } from './orders'

/** A row of the agent's own orders, in short. */
export interface RecruitRow {
  id: number
  recruit_name: string | null
  recruit_phone: string | null
}

/** A selection of one row at most: a tap replaces the choice, or clears it. */
export function useSingleSelection<Row extends { id: number }>() {
  const selection = useSelection<Row>()
  selection.tap = (row) => void selection.choose(selection.has(row) ? [] : [row])
  return selection
}

export async function chooseCandidate() {
  const row = await pick<ShortCandidate>('/pages/recruitment/recruitingSpecialist/jobConfirmation/Applicant')
  return row && { id: row.id, name: row.name ?? '' }
}
/** Picks a job order; `shown` is the field that the form displays as its name. */
export const chooseOrder = (shown: 'title' | 'jobtype_name' | 'recruit_name') => async () => {
  const row = await pick<OrderRow>('/pages/recruitment/commission/workList')
  return row && { id: row.id, name: row[shown] ?? '' }
}
export async function chooseStaff() {
  const person = await pick<Partial<Colleague>>('/pages/recruitment/recruitingSpecialist/jobConfirmation/singleCompany')
  return person && { id: person.user_id ?? '', name: person.nickname ?? '' }
}
/** Confirming without a choice returns an empty id, which clears an earlier match. */
export async function matchCandidate() {
  const row = await pick<Partial<ShortCandidate>>('/pages/recruitment/recruitingSpecialist/recommend/search')
  return row && { id: row.id ?? '', name: row.name ?? '' }
}

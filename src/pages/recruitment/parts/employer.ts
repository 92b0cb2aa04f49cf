import { api } from '@/api/client'
import { open, stillInFront } from '@/platform/screens'
import type { Route } from '@/routes'

export const CompanyAuditStatus = { reviewed: 1, rejected: 2, approved: 3 } as const

/** The company for which a user recruits. It also carries the fields of the registration form. */
interface EmployerCompany {
  id: number
  /** Its size. */
  ctd_name: string | null
  status: number | string
  reject: string | null
  createtime: number | null
}

/** The user's own company, if there is one. */
export async function ownCompany(): Promise<EmployerCompany | undefined> {
  return (await api.uid_is_store<EmployerCompany | 0 | null>()) || undefined
}

/** An employer registers a company first, and waits until it is approved. */
export const employerRoute = (company: Pick<EmployerCompany, 'status'> | undefined): Route =>
  !company
    ? '/pages/recruitment/recruit/recruit'
    : Number(company.status) === CompanyAuditStatus.approved
      ? '/pages/recruitment/recruit/PositionManagement'
      : '/pages/recruitment/auditStatus'

export async function recruit(): Promise<void> {
  const here = stillInFront()
  const company = await ownCompany()
  if (here()) open(employerRoute(company))
}

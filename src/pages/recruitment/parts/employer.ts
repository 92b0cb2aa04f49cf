import { api } from '@/api/client'
import { open } from '@/platform/screens'
import type { Route } from '@/routes'

/** `CompanyAuditStatus` */
export const CompanyAuditStatus = { reviewed: 1, rejected: 2, approved: 3 } as const

/** `EmployerCompany`: the company for which a user recruits, with all that was said on its form. */
export interface EmployerCompany {
  id: number
  company_name: string
  /** Its size. */
  ctd_name: string
  status: number | string
  reject: string
  createtime: number
}

/** The user's own company, if there is one. */
export async function ownCompany(): Promise<EmployerCompany | undefined> {
  return (await api.uid_is_store<EmployerCompany | 0 | null>()) || undefined
}

/** `EmployerEntryRoute`: who recruits first has a company, and waits until it is approved. */
export const employerRoute = (company: Pick<EmployerCompany, 'status'> | undefined): Route =>
  !company
    ? '/pages/recruitment/recruit/recruit'
    : Number(company.status) === CompanyAuditStatus.approved
      ? '/pages/recruitment/recruit/PositionManagement'
      : '/pages/recruitment/auditStatus'

export async function recruit(): Promise<void> {
  open(employerRoute(await ownCompany()))
}

import type { Endpoint, EndpointFor } from '@/api/endpoints'
import { Business, type PagedList } from '@/api/types'
import type { Route } from '@/routes'
import type { ReportReply } from './report'

type Texts =
  'nickname' | 'createtime' | 'createtime_s' | 'visitor_name' | 'customer_resume_id_name' | 'custom' | 'custom_man' | 'custom_woman'
/** A note in the store manager's list. */
export type NoteRow = { id: number; status: number | string } & Partial<Record<Texts, string | null>>

/** The business lines that write a commission note for every deal. */
export type NoteLineName = 'recruitment' | 'house' | 'housekeeping' | 'install' | 'marriage'

export interface NoteLine {
  /** The `type` by which a record's screen opens its list of notes. */
  code: number
  /** The business, as memberships name it. */
  business: Business
  calls: Record<'submit' | 'approve', Endpoint> & {
    report: EndpointFor<ReportReply | null>
    list: EndpointFor<PagedList<NoteRow>>
    details: EndpointFor<object | null>
  }
  /** The field that names the note in `details`. */
  key: 'commission_id' | 'id'
  /** The screen of one note. */
  details: Route
  /** Reports of any range of days, besides the usual ones. */
  ranges?: boolean
  /** The report and the list are built anew on every entry into their tab, and a tap on the shown tab does nothing. */
  freshTabs?: boolean
  /** The report loads with the workspace, before its tab is tapped. */
  earlyReport?: boolean
}

export const noteLines: Record<NoteLineName, NoteLine> = {
  recruitment: {
    code: 1,
    business: Business.recruitment,
    details: '/pages/recruitment/commission/details',
    ranges: true,
    freshTabs: true,
    key: 'commission_id',
    calls: {
      submit: 'api/zpqz/add_commission',
      report: 'api/zpqz/get_commission_form',
      list: 'api/zpqz/get_commission_form_copy',
      approve: 'api/zpqz/commission_approve',
      details: 'api/zpqz/get_commission_form_detail',
    },
  },
  house: {
    code: 2,
    business: Business.house,
    details: '/pages/houseBroker/comNote/details',
    ranges: true,
    key: 'commission_id',
    calls: {
      submit: 'api/fwfwagent/add_commission',
      report: 'api/fwfwagent/get_commission_form',
      list: 'api/fwfwagent/get_commission_form_copy',
      approve: 'api/fwfwagent/commission_approve',
      details: 'api/fwfwagent/get_commission_form_detail',
    },
  },
  housekeeping: {
    code: 3,
    business: Business.housekeeping,
    details: '/pages/Jcommission/details',
    earlyReport: true,
    key: 'id',
    calls: {
      submit: 'api/jzs/commissionOrder',
      report: 'api/jzs/commissionReportForms',
      list: 'api/jzs/commissionList',
      approve: 'api/jzs/commission_approve',
      details: 'api/jzs/commissionDetail',
    },
  },
  install: {
    code: 4,
    business: Business.install,
    details: '/pages/Acommission/details',
    key: 'id',
    calls: {
      submit: 'api/az/commissionOrderAz',
      report: 'api/az/commissionReportFormsAz',
      list: 'api/az/commissionListAz',
      approve: 'api/az/commission_approve',
      details: 'api/az/commissionDetailAz',
    },
  },
  marriage: {
    code: 5,
    business: Business.marriage,
    details: '/pages/Hcommission/details',
    key: 'id',
    calls: {
      submit: 'api/hy/commissionOrderHy',
      report: 'api/hy/commissionReportFormsHy',
      list: 'api/hy/commissionListHy',
      approve: 'api/hy/commission_approve',
      details: 'api/hy/commissionDetailHy',
    },
  },
}

/** Which side of a deal a record of the house or recruitment line is: the `uid` of its list of notes. */
export const DealSide = { offer: 1, customer: 2 } as const

const noteLineNames = Object.keys(noteLines) as NoteLineName[]
export const lineOf = (code: unknown): NoteLineName | undefined => noteLineNames.find((name) => noteLines[name].code === Number(code))

/*
 * Ties each business line that writes commission notes to its six endpoints and to the two ways in
 * which lines differ on the wire. Code that serves a line looks up its paths here by purpose, such
 * as `submit` or `approve`, and so needs no branch per line. The status numbers that notes carry
 * are kept here too.
 */
import type { Endpoint } from '@/api/endpoints'

export type NoteLineName = 'recruitment' | 'house' | 'housekeeping' | 'install' | 'marriage'

interface NoteLine {
  calls: Record<'submit' | 'report' | 'list' | 'approve' | 'details' | 'settings', Endpoint>
  /** The field that names a note in `details`. */
  key: 'commission_id' | 'id'
  /** Reports cover any range of days. */
  ranges?: boolean
}

/**
 * `key` matters for `details` alone, since `judge` reads `commission_id` in every line. Without
 * `ranges`, `report` answers with a plain list and takes the period from `type` when no `time` is
 * sent.
 */
export const noteLines: Record<NoteLineName, NoteLine> = {
  recruitment: {
    ranges: true,
    key: 'commission_id',
    calls: {
      submit: 'api/zpqz/add_commission',
      report: 'api/zpqz/get_commission_form',
      list: 'api/zpqz/get_commission_form_copy',
      approve: 'api/zpqz/commission_approve',
      details: 'api/zpqz/get_commission_form_detail',
      settings: 'api/zpqz/get_draw_config',
    },
  },
  house: {
    ranges: true,
    key: 'commission_id',
    calls: {
      submit: 'api/fwfwagent/add_commission',
      report: 'api/fwfwagent/get_commission_form',
      list: 'api/fwfwagent/get_commission_form_copy',
      approve: 'api/fwfwagent/commission_approve',
      details: 'api/fwfwagent/get_commission_form_detail',
      settings: 'api/fwfwagent/get_draw_config',
    },
  },
  housekeeping: {
    key: 'id',
    calls: {
      submit: 'api/jzs/commissionOrder',
      report: 'api/jzs/commissionReportForms',
      list: 'api/jzs/commissionList',
      approve: 'api/jzs/commission_approve',
      details: 'api/jzs/commissionDetail',
      settings: 'api/jzs/get_draw_config',
    },
  },
  install: {
    key: 'id',
    calls: {
      submit: 'api/az/commissionOrderAz',
      report: 'api/az/commissionReportFormsAz',
      list: 'api/az/commissionListAz',
      approve: 'api/az/commission_approve',
      details: 'api/az/commissionDetailAz',
      settings: 'api/az/get_draw_config',
    },
  },
  marriage: {
    key: 'id',
    calls: {
      submit: 'api/hy/commissionOrderHy',
      report: 'api/hy/commissionReportFormsHy',
      list: 'api/hy/commissionListHy',
      approve: 'api/hy/commission_approve',
      details: 'api/hy/commissionDetailHy',
      settings: 'api/hy/get_draw_config',
    },
  },
}

/**
 * `Object.keys` is typed as plain strings; the cast holds because the record above has exactly the
 * names of the union.
 */
export const noteLineNames = Object.keys(noteLines) as NoteLineName[]

/**
 * A note starts as waiting and moves once, to one of the other two.
 */
export const NoteStatus = { waiting: 1, approved: 2, rejected: 3 } as const

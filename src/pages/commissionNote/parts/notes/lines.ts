/** The business lines that write a commission note for every deal. */
export type NoteLineName = 'recruitment' | 'house' | 'housekeeping' | 'install' | 'marriage'

export interface NoteLine {
  /** `CommissionLine`: how the screens of records name the line. */
  code: number
  /** The business, as memberships name it. */
  business: string
  calls: Record<'submit' | 'report' | 'list' | 'approve' | 'details' | 'settings', string>
  /** The field that names the note in `details`. */
  key: 'commission_id' | 'id'
  /** The screen of one note. */
  details: string
  /** Reports of any range of days, besides the usual ones. */
  ranges?: boolean
}

type Calls = Pick<NoteLine, 'calls' | 'key'>
const approve = 'commission_approve'
const calls = (folder: string, names: NoteLine['calls']): NoteLine['calls'] =>
  Object.fromEntries(Object.entries(names).map(([call, name]) => [call, `api/${folder}/${name}`])) as NoteLine['calls']

const byRole = (folder: string): Calls => ({
  key: 'commission_id',
  calls: calls(folder, {
    submit: 'add_commission',
    report: 'get_commission_form',
    list: 'get_commission_form_copy',
    approve,
    details: 'get_commission_form_detail',
    settings: 'get_draw_config',
  }),
})
const byName = (folder: string, end: string): Calls => ({
  key: 'id',
  calls: calls(folder, {
    submit: `commissionOrder${end}`,
    report: `commissionReportForms${end}`,
    list: `commissionList${end}`,
    approve,
    details: `commissionDetail${end}`,
    settings: 'get_draw_config',
  }),
})

export const noteLines: Record<NoteLineName, NoteLine> = {
  recruitment: { code: 1, business: '招聘求职', details: '/pages/recruitment/commission/details', ranges: true, ...byRole('zpqz') },
  house: { code: 2, business: '房屋服务', details: '/pages/houseBroker/comNote/details', ranges: true, ...byRole('fwfwagent') },
  housekeeping: { code: 3, business: '家政服务', details: '/pages/Jcommission/details', ...byName('jzs', '') },
  install: { code: 4, business: '安装维修', details: '/pages/Acommission/details', ...byName('az', 'Az') },
  marriage: { code: 5, business: '婚姻介绍', details: '/pages/Hcommission/details', ...byName('hy', 'Hy') },
}

export const noteLineNames = Object.keys(noteLines) as NoteLineName[]
export const lineOf = (code: unknown): NoteLineName | undefined => noteLineNames.find((name) => noteLines[name].code === Number(code))

/** `CommissionStatus` */
export const NoteStatus = { waiting: 1, approved: 2, rejected: 3 } as const

import { api } from '@/api/client'
import { day, photos, picker, record } from '@/forms/rows'
import { entries, RecruitConfigType } from '../../parts/dictionaries'
import { chooseCandidate, chooseOrder } from '../../parts/office/pickers'
import { taken, type Draws } from '@/records/commission/shares'
import { chooseColleague } from '@/records/commission/staff'
import {
  byRole,
  mainRoles,
  money,
  noPeople,
  payers,
  remarks,
  roleType,
  shares,
  type DescribeNote,
  type PayerRules,
  type ShareRules,
} from '@/records/commission/form'

const { income, payMethod, payMatter, commissionRole } = RecruitConfigType
const customer = chooseOrder('recruit_name')

const paying: PayerRules = {
  headings: byRole.payerHeadings,
  gaps: { ...byRole.payerGaps, amount: '请输入金额' },
  sides: ['招聘方', '求职方'],
  choose: (side) => (side === 1 ? customer() : chooseCandidate()),
  matters: entries(payMatter),
}

const neededRoles = mainRoles([
  { name: '招聘方', label: '招聘方客户', needed: true },
  { name: '求职方', label: '求职方客户', needed: true },
  { name: '求职成交人', needed: true },
])
const sharing: ShareRules = {
  words: byRole.shareWords,
  headings: { ...byRole.shareHeadings, name: '姓名' },
  gaps: { total: '请输入佣金金额', added: '你有信息未选择或填写' },
  roles: async () => [...neededRoles, ...(await entries(commissionRole)())],
  draws: (amount) => api.get_draw_config<Draws>({ money: amount }),
  person: record('broker', '成交人', chooseColleague('/pages/recruitment/commission/singleCompany')),
}

export const recruitmentNote: DescribeNote = (note) => {
  /** The agency's terms at the time of the deal. */
  void api.get_admin_store_config<{ id: number } | null>().then((terms) => (note().admin_storeconfig_id = terms?.id ?? ''))
  return {
    record: {
      job_id: '',
      customer_resume_id: '',
      date_time: '',
      income_id: '',
      payment_type_id: '',
      salary: '',
      images: '',
      job_endtime: '',
      remind_time: '',
      notes: '',
      admin_storeconfig_id: '',
      ...noPeople(),
    },
    rows: [
      day('date_time', '交款日期', { required: '请选择交款日期' }),
      picker('income_id', '收入款项', entries(income), { required: '请选择收入款项' }),
      picker('payment_type_id', '收款方式', entries(payMethod), { required: '请选择收款方式' }),
      record('job_id', '招聘方', customer, { required: '请选择招聘方' }),
      record('customer_resume_id', '求职方', chooseCandidate, { required: '请选择求职方' }),
      money('salary', '成单工资交易额', '请输入成单工资交易额'),
      payers('交款详情', paying),
      shares('提成详情', sharing),
      day('job_endtime', '工作到期时间'),
      day('remind_time', '到期提醒时间'),
      remarks,
      photos('images', '图片', { max: Infinity }),
    ],
    done: '添加成功',
    sent: ({ payers, shares, ...fields }) => ({
      ...fields,
      payment: JSON.stringify(
        payers.map(({ side, payer, matter, amount, remark }) => ({
          type: side,
          customer_id: payer,
          matter_id: matter,
          money: amount,
          notes: remark,
        })),
      ),
      draw: JSON.stringify(
        taken(shares).map((share) => ({
          money: shares.total,
          type: roleType(share),
          broker_id: share.broker,
          draw: share.amount,
          ...(roleType(share) === 4 && { add_type_id: share.role, add_type_name: share.name }),
        })),
      ),
    }),
  }
}

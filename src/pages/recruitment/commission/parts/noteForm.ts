import { api } from '@/api/client'
import { isRefusal, tell } from '@/api/request'
import { prefetched } from '@/components/options'
import { day, decimal, empty, photos, picker, record } from '@/forms/rows'
import { oneByOne, payers, paymentText, remarks, rolePayers, splitRow, type DescribeNote, type PayerRules } from '@/records/commission/form'
import { entries, RecruitConfigType } from '../../parts/dictionaries'
import { chooseCandidate, chooseOrder } from '../../parts/office/pickers'
import { createPlacementSplit } from './split'
import SplitField from './SplitField.vue'

const { income, payMethod, payMatter } = RecruitConfigType
const chooseEmployer = chooseOrder('recruit_name')

const paying: PayerRules = {
  columns: rolePayers.columns,
  gaps: { ...rolePayers.gaps, amount: '请输入金额' },
  sides: ['招聘方', '求职方'],
  forgets: ['payer', 'matter', 'matter_name'],
  choose: (side) => (side === 1 ? chooseEmployer() : chooseCandidate()),
  matters: entries(payMatter),
}

/** The id of the agency's terms at the time of the deal. The service refuses the request of an agency that has set none. */
async function termsOfAgency(): Promise<number | string> {
  try {
    return (await api.get_admin_store_config())?.id ?? ''
  } catch (cause) {
    if (!isRefusal(cause)) throw cause
    tell(cause)
    return ''
  }
}

export const recruitmentNote: DescribeNote = () => {
  const split = createPlacementSplit()
  const terms = prefetched(termsOfAgency)

  return {
    record: {
      ...empty('job_id customer_resume_id date_time income_id payment_type_id salary images job_endtime remind_time notes'),
      payers: [],
    },
    rows: [
      day('date_time', '交款日期', { required: '请选择交款日期' }),
      picker('income_id', '收入款项', entries(income), { required: '请选择收入款项' }),
      picker('payment_type_id', '收款方式', entries(payMethod), { required: '请选择收款方式' }),
      record('job_id', '招聘方', chooseEmployer, { required: '请选择招聘方' }),
      record('customer_resume_id', '求职方', chooseCandidate, { required: '请选择求职方' }),
      decimal('salary', '成单工资交易额', { required: '请输入成单工资交易额' }),
      payers('交款详情', paying),
      splitRow('提成详情', SplitField, split, split.sent),
      day('job_endtime', '工作到期时间'),
      day('remind_time', '到期提醒时间'),
      remarks,
      photos('images', '图片', oneByOne),
    ],
    manner: { window: 2000, done: '添加成功', leavesAfter: 500 },
    sent: async ({ payers, ...fields }) => ({
      ...fields,
      admin_storeconfig_id: await terms(),
      payment: paymentText(payers, 'customer_id'),
      draw: JSON.stringify(split.sent()),
    }),
  }
}

import { api, beCurrent } from '@/api/client'
import { HouseConfigType } from '@/api/dictionaries'
import type { Option } from '@/api/types'
import { day, decimal, empty, photos, picker, record } from '@/forms/rows'
import { pick } from '@/platform/screens'
import { payers, paymentText, remarks, rolePayers, splitRow, type DescribeNote, type PayerRules } from '@/records/commission/form'
import { listingName } from '@/records/listings'
import { asSent } from '@/utils/text'
import { createHouseSplit } from './split'
import SplitField from './SplitField.vue'

const config = (type_id: number) => () => api.house.get_configtype({ type_id })

/** The service is told at once which records a note is about to be written for. */
async function chooseListing() {
  const row = await pick<{ id: number } & Parameters<typeof listingName>[0]>('/pages/houseBroker/source', { from: 'commission' })
  if (row) void api.house.add_commission_q({ type: 1, house_id: row.id })
  return row && { id: row.id, name: listingName(row) }
}
async function chooseClient() {
  const row = await pick<{ id: number; title: string | null }>('/pages/houseBroker/visitor', { from: 'commission' })
  if (row) void api.house.add_commission_q({ type: 2, visitor_id: row.id })
  return row && { id: row.id, name: asSent(row.title) }
}

const paying: PayerRules = {
  columns: rolePayers.columns,
  gaps: { ...rolePayers.gaps, amount: '请输入实际金额' },
  sides: ['房源方', '客源方'],
  forgets: ['side', 'payer', 'matter', 'matter_name', 'amount', 'remark'],
  choose: (side) => (side === 1 ? chooseListing() : chooseClient()),
  matters: config(HouseConfigType.paymentMatter),
}

export const houseNote: DescribeNote = (note, inFront) => {
  const split = createHouseSplit(() => note().income_id, inFront)
  let income: unknown = ''
  function chooseIncome({ id }: Option): void {
    if (id !== income) split.incomeChanged()
    income = id
  }

  return {
    record: { ...empty('house_id visitor_id date_time income_id payment_type_id deal_money images from_group notes'), payers: [] },
    rows: [
      day('date_time', '收款日期', { minutes: true, required: '请选择收款日期' }),
      picker('income_id', '收款类别', config(HouseConfigType.income), { required: '请选择收款类别', props: { onChoose: chooseIncome } }),
      picker('payment_type_id', '收款方式', config(HouseConfigType.paymentMethod), { required: '请选择收款方式' }),
      record('house_id', '房源', chooseListing, { required: '请选择房源' }),
      record('visitor_id', '客源', chooseClient, { required: '请选择客源' }),
      decimal('deal_money', '成交交易金额', { required: '请输入成交交易金额' }),
      payers('交款详情', paying, '请完善交款详情'),
      splitRow('提成详情', SplitField, split, () => split.saved, '请完善提成详情'),
      picker('from_group', '所在部门', () => beCurrent<Option[]>('api/fwfwagent/get_store_group')),
      remarks,
      photos('images', '图片(最多9张)', { max: 9 }),
    ],
    manner: { window: 2000, done: '添加成功', leavesAfter: 500 },
    sent: ({ payers, ...fields }) => ({
      ...fields,
      payment: paymentText(payers, 'detail_id'),
      draw: JSON.stringify(split.saved.map((row) => ({ ...row, income_id: fields.income_id }))),
    }),
  }
}

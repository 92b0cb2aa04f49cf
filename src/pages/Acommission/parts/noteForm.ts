import { beCurrent } from '@/api/client'
import { day, decimal, empty, record, text, unset } from '@/forms/rows'
import { pick } from '@/platform/screens'
import {
  namedLists,
  namedSplitRow,
  oneByOne,
  payers,
  payMethod,
  receipts,
  remarks,
  type DescribeNote,
  type PayerRules,
} from '@/records/commission/form'
import { createNamedSplit, type NamedDraws } from '@/records/commission/namedSplit'
import { firstGroupOf } from '@/records/commission/staff'
import { exactTimeText } from '@/utils/dates'
import { asSent } from '@/utils/text'

async function chooseCustomer() {
  const row = await pick<{ id: number; title: string | null }>('/pages/Acommission/userlist')
  return row && { id: row.id, name: asSent(row.title) }
}

const paying: PayerRules = {
  columns: { 交款客户: 'payer_name', '实收金额/元': 'amount', 备注: 'remark' },
  gaps: { payer: '请选择客户', amount: '金额不能为空' },
  choose: chooseCustomer,
}

export const installNote: DescribeNote = (_, inFront) => {
  const split = createNamedSplit({
    inFront,
    draws: (money) => beCurrent<NamedDraws>('api/az/get_draw_config', { money }),
    staff: () => firstGroupOf('api/az/storeList'),
    unnamed: '匿名用户',
    totalFirst: '请先输入佣金',
  })
  void split.loadRoles()

  return {
    record: { ...empty('custom_id time jz_user_name pay_types pay_type price jz_company_id images'), ...unset('notes'), payers: [] },
    rows: [
      day('time', '收款日期', { minutes: true, required: '请选择收款日期', props: { format: exactTimeText } }),
      record('custom_id', '服务对象', chooseCustomer, { required: '请选择服务对象' }),
      text('jz_user_name', '安装维修服务人员', { required: '请输入安装维修服务人员' }),
      payMethod,
      decimal('price', '成交交易金额', { required: '请输入成交交易金额' }),
      payers('基本情况表', paying, '请填写基本情况表'),
      namedSplitRow(split, '请填写佣金提成情况'),
      remarks,
      receipts(oneByOne),
    ],
    manner: { window: 500, done: '添加成功', leavesAfter: 500 },
    sent: ({ payers, notes, ...fields }) => ({
      ...fields,
      ...namedLists(
        payers.map(({ payer, amount, remark }) => ({ payment_user: payer, payment_price: amount, payment_notes: remark })),
        split,
      ),
      notes,
    }),
  }
}

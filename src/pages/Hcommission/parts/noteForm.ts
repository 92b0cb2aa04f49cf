import { beCurrent } from '@/api/client'
import { day, decimal, empty, record, unset } from '@/forms/rows'
import { pick } from '@/platform/screens'
import { anyGap, namedLists, namedSplitRow, oneByOne, payers, payerWithSide, payMethod, receipts, remarks } from '@/records/commission/form'
import type { DescribeNote, PayerRules } from '@/records/commission/form'
import { createNamedSplit, type NamedDraws } from '@/records/commission/namedSplit'
import { asSent } from '@/utils/text'

/** 1 a man, 2 a woman. */
async function chooseCustomer(sex: number) {
  const row = await pick<{ id: number; name: string | null }>('/pages/Hcommission/userlist', { sex })
  return row && { id: row.id, name: asSent(row.name) }
}

const paying: PayerRules = {
  columns: { 交款类型: 'side_name', 交款客户: 'payer_name', '金额/元': 'amount', 备注: 'remark' },
  gaps: anyGap('你有信息未填写或选择'),
  sides: ['男方', '女方'],
  window: 2000,
  choose: chooseCustomer,
}

export const marriageNote: DescribeNote = (_, inFront) => {
  const split = createNamedSplit({
    inFront,
    draws: (money) => beCurrent<NamedDraws>('api/hy/get_draw_config', { money }),
    staff: () => beCurrent('api/hy/storeList'),
  })
  void split.loadRoles()

  return {
    record: { ...empty('time custom_id_man custom_id_woman pay_type price images'), pay_types: '婚姻服务', ...unset('notes'), payers: [] },
    rows: [
      day('time', '收款日期', { required: '请选择收款日期' }),
      record('custom_id_man', '男方', () => chooseCustomer(1), { required: '请选择男方' }),
      record('custom_id_woman', '女方', () => chooseCustomer(2), { required: '请选择女方' }),
      payMethod,
      decimal('price', '成单工资交易额', { required: '请输入成单工资交易额' }),
      payers('基本情况表', paying, '请完善基本情况表'),
      namedSplitRow(split, '请完善佣金提成情况表'),
      remarks,
      receipts(oneByOne),
    ],
    manner: { window: 1000, done: '提交成功', leavesAfter: 1500 },
    sent: ({ payers, ...fields }) => ({ ...fields, ...namedLists(payers.map(payerWithSide), split) }),
  }
}

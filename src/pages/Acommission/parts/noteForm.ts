import { beCurrent } from '@/api/client'
import { day, picker, record, text } from '@/forms/rows'
import { pick } from '@/platform/screens'
import { noteLines } from '@/records/commission/lines'
import type { Draws } from '@/records/commission/shares'
import { staff } from '@/records/commission/staff'
import { money, noPeople, payers, payMethod, receipts, remarks, rolesOf, sentByName, shares, sharesByName } from '@/records/commission/form'
import type { DescribeNote, PayerRules, ShareRules } from '@/records/commission/form'

async function chooseCustomer() {
  const row = await pick<{ id: number; title: string }>('/pages/Acommission/userlist')
  return row && { id: row.id, name: row.title }
}
const draws = (amount: number) => beCurrent<Draws>(noteLines.install.calls.settings, { money: amount })

const paying: PayerRules = {
  headings: { name: '交款客户', amount: '实收金额/元', remark: '备注' },
  gaps: { payer: '请选择客户', amount: '金额不能为空' },
  choose: chooseCustomer,
}
const sharing: ShareRules = {
  ...sharesByName,
  gaps: { ...sharesByName.gaps, early: '请先输入佣金' },
  roles: () => rolesOf(draws(1)),
  draws,
  person: picker('broker', '提成人员', staff('api/az/storeList')),
}

export const installNote: DescribeNote = () => ({
  record: {
    custom_id: '',
    time: '',
    jz_user_name: '',
    pay_types: '',
    pay_type: '',
    price: '',
    jz_company_id: '',
    images: '',
    notes: undefined,
    ...noPeople(),
  },
  rows: [
    day('time', '收款日期', { minutes: true, required: '请选择收款日期' }),
    record('custom_id', '服务对象', chooseCustomer, { required: '请选择服务对象' }),
    text('jz_user_name', '安装维修服务人员', { required: '请输入安装维修服务人员' }),
    payMethod,
    money('price', '成交交易金额', '请输入成交交易金额'),
    payers('基本情况表', paying, '请填写基本情况表'),
    shares('佣金提成情况', sharing, '请填写佣金提成情况'),
    remarks,
    receipts(),
  ],
  done: '添加成功',
  sent: ({ payers, shares, ...fields }) =>
    sentByName(
      fields,
      payers.map(({ payer, amount, remark }) => ({ payment_user: payer, payment_price: amount, payment_notes: remark })),
      shares,
    ),
})

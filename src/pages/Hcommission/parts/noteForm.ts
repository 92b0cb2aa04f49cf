import { beCurrent } from '@/api/client'
import { day, picker, record } from '@/forms/rows'
import { pick } from '@/platform/screens'
import { noteLines } from '@/records/commission/lines'
import type { Draws } from '@/records/commission/shares'
import { staff } from '@/records/commission/staff'
import {
  anyGap,
  money,
  noPeople,
  payers,
  payMethod,
  receipts,
  remarks,
  rolesOf,
  sentByName,
  shares,
  sharesByName,
} from '@/records/commission/form'
import type { DescribeNote, PayerRules, ShareRules } from '@/records/commission/form'

/** 1 a man, 2 a woman. */
const chooseCustomer = (sex: number) => pick<{ id: number; name: string }>('/pages/Hcommission/userlist', { sex })
const draws = (amount: number) => beCurrent<Draws>(noteLines.marriage.calls.settings, { money: amount })

const paying: PayerRules = {
  headings: { kind: '交款类型', name: '交款客户', amount: '金额/元', remark: '备注' },
  gaps: anyGap('你有信息未填写或选择'),
  sides: ['男方', '女方'],
  choose: chooseCustomer,
}
const sharing: ShareRules = {
  ...sharesByName,
  roles: () => rolesOf(draws(1)),
  draws,
  person: picker('broker', '提成人员', staff('api/hy/storeList')),
}

export const marriageNote: DescribeNote = () => ({
  record: {
    time: '',
    custom_id_man: '',
    custom_id_woman: '',
    pay_types: '婚姻服务',
    pay_type: '',
    price: '',
    images: '',
    notes: undefined,
    ...noPeople(),
  },
  rows: [
    day('time', '收款日期', { required: '请选择收款日期' }),
    record('custom_id_man', '男方', () => chooseCustomer(1), { required: '请选择男方' }),
    record('custom_id_woman', '女方', () => chooseCustomer(2), { required: '请选择女方' }),
    payMethod,
    money('price', '成单工资交易额', '请输入成单工资交易额'),
    payers('基本情况表', paying, '请完善基本情况表'),
    shares('佣金提成情况', sharing, '请完善佣金提成情况表'),
    remarks,
    receipts(),
  ],
  done: '提交成功',
  lingers: 1500,
  sent: ({ payers, shares, ...fields }) =>
    sentByName(
      fields,
      payers.map(({ side, payer, payer_name, amount, remark }) => ({
        type: side,
        payment_user: payer,
        payment_name: payer_name,
        payment_price: amount,
        payment_notes: remark,
      })),
      shares,
    ),
})

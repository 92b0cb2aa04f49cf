import { beCurrent } from '@/api/client'
import { KeepingConfigType } from '@/api/dictionaries'
import type { Option } from '@/api/types'
import { day, picker, record, text } from '@/forms/rows'
import { keepingKinds } from '@/records/keepingKinds'
import type { OfficeRow } from '@/pages/Housekeeping/parts/office/cards'
import { config } from '@/pages/Housekeeping/parts/office/kinds'
import { show } from '@/platform/notices'
import { pick } from '@/platform/screens'
import { beside } from '@/utils/text'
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

const { cleaning, job, worker, moving, recycling } = keepingKinds
const kinds: Option[] = [cleaning, job, worker, moving, recycling].map(({ contact, name }) => ({ id: contact, name }))

export const housekeepingNote: DescribeNote = (note) => {
  const kind = () => Number(note().type)
  /** For a job there are two to choose: the job, and the worker who took it. */
  const isJob = () => kind() === job.contact

  /** Those who pay go by their name, a record by its title and whose it is. */
  async function choose(wanted: 'demand' | 'worker', shown: 'title' | 'publisher_name') {
    if (!kind()) return void show('请先选择类型')
    const screen = wanted === 'worker' || kind() === worker.contact ? '/pages/Jcommission/workList2' : '/pages/Jcommission/workList'
    const row = await pick<OfficeRow>(screen, { type: kind() })
    if (row && screen === '/pages/Jcommission/workList2') note().jz_user ||= String(row.publisher_name)
    return (
      row && {
        id: row.id,
        name:
          shown === 'title' ? beside(String(row.title || row.service_type || ''), String(row.publisher_name)) : String(row.publisher_name),
      }
    )
  }

  const paying: PayerRules = {
    title: '基本情况',
    headings: { name: '交款客户', amount: '收款金额/元' },
    gaps: { side: '请选择工作或人员', ...anyGap('你有信息未选择或填写') },
    refusal: () => (kind() ? undefined : '请先选择服务类型'),
    sides: ['家政工作', '家政人员'],
    sided: isJob,
    ofSide: ['amount', 'remark'],
    choose: (side) => choose(isJob() && side === 2 ? 'worker' : 'demand', 'publisher_name'),
  }

  const income = () => note().income_id
  const draws = (amount: number) => beCurrent<Draws>(noteLines.housekeeping.calls.settings, { money: amount, income_id: income() })
  const sharing: ShareRules = {
    ...sharesByName,
    gaps: { ...sharesByName.gaps, income: '请先选择收款类别' },
    roles: () => rolesOf(draws(1)),
    draws,
    income,
    person: picker('broker', '提成人员', staff('api/jzs/storeList')),
  }
  return {
    record: {
      time: '',
      type: '',
      custom_id: '',
      visitor_id: '',
      jz_user: '',
      income_id: '',
      income_id_name: '',
      pay_type: '',
      price: '',
      images: '',
      notes: undefined,
      ...noPeople(),
    },
    rows: [
      day('time', '收款日期', { required: '请选择收款日期' }),
      picker('type', '类型', kinds, { required: '请选择类型' }),
      record('custom_id', '服务对象', () => choose('demand', 'title'), { required: '请选择服务对象' }),
      record('visitor_id', '家政人员', () => choose('worker', 'publisher_name'), { required: '请选择家政人员', shown: isJob }),
      text('jz_user', '家政服务人员', { required: '请输入家政服务人员' }),
      picker('income_id', '收款类别', config(KeepingConfigType.income), { required: '请选择收款类别', sendsCaption: true }),
      payMethod,
      money('price', '成交交易金额', '请输入成交交易金额'),
      payers('基本情况表', paying, '请完善基本情况'),
      shares('佣金提成情况', sharing, '请完善佣金情况'),
      remarks,
      receipts({ max: 9, toService: 'user' }),
    ],
    checks: ['time', 'type', 'custom_id', 'visitor_id', 'jz_user', 'income_id', 'pay_type', 'price', 'images', 'payers', 'shares'],
    empties: { type: ['custom_id', 'visitor_id', 'payers', 'shares'], income_id: ['shares'] },
    action: '提交',
    done: '提交成功',
    sent: ({ payers, shares, ...fields }) =>
      sentByName(
        { ...fields, income_id: undefined, income_id_name: undefined, pay_types: fields.income_id_name },
        payers.map(({ side, payer, payer_name, amount, remark }) => ({
          type: isJob() ? side : 0,
          payment_user: payer,
          payment_name: payer_name,
          payment_price: amount,
          payment_notes: remark,
        })),
        shares,
      ),
  }
}

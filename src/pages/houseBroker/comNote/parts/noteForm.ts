import { api, beCurrent } from '@/api/client'
import { HouseConfigType } from '@/api/dictionaries'
import type { Option } from '@/api/types'
import { day, photos, picker, record } from '@/forms/rows'
import type { BrokerListingRow } from '../../parts/listings'
import type { ClientRow } from '../../visitor/parts/clients'
import { pick } from '@/platform/screens'
import { noteLines } from '@/records/commission/lines'
import { drawn, taken, type Draws, type Role } from '@/records/commission/shares'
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
import { listingName } from '@/records/listings'

const config = (type_id: number) => () => api.house.get_configtype<Option[]>({ type_id })

/** The service learns at once which records a deal is about to be written for. */
async function chooseListing() {
  const row = await pick<BrokerListingRow>('/pages/houseBroker/source', { from: 'commission' })
  if (row) void api.house.add_commission_q({ type: 1, house_id: row.id })
  return row && { id: row.id, name: listingName(row) }
}
async function chooseClient() {
  const row = await pick<ClientRow>('/pages/houseBroker/visitor', { from: 'commission' })
  if (row) void api.house.add_commission_q({ type: 2, visitor_id: row.id })
  return row && { id: row.id, name: row.title }
}

const paying: PayerRules = {
  headings: byRole.payerHeadings,
  gaps: { ...byRole.payerGaps, amount: '请输入实际金额' },
  sides: ['房源方', '客源方'],
  choose: (side) => (side === 1 ? chooseListing() : chooseClient()),
  matters: config(HouseConfigType.paymentMatter),
}

export const houseNote: DescribeNote = (note) => {
  const income = () => note().income_id
  const draws = (amount: number) => beCurrent<Draws>(noteLines.house.calls.settings, { money: amount, income_id: income() })
  async function roles(): Promise<Role[]> {
    if (!drawn(await draws(100)).size) return []
    const others = await config(HouseConfigType.extraRole)()
    return [...mainRoles([{ name: '房源方' }, { name: '客源方' }, { name: '带看人' }]), ...others.map((role) => ({ ...role, fixed: true }))]
  }
  const sharing: ShareRules = {
    words: byRole.shareWords,
    headings: { ...byRole.shareHeadings, name: '提成人' },
    gaps: { income: '请先选择收款类型', total: '请先输入佣金合计' },
    roles,
    draws,
    unlisted: 0,
    income,
    person: record('broker', '提成人', chooseColleague('/pages/houseBroker/comNote/singleCompany')),
  }
  return {
    record: {
      house_id: '',
      visitor_id: '',
      date_time: '',
      income_id: '',
      payment_type_id: '',
      deal_money: '',
      images: '',
      from_group: '',
      notes: '',
      ...noPeople(),
    },
    rows: [
      day('date_time', '收款日期', { minutes: true, required: '请选择收款日期' }),
      picker('income_id', '收款类别', config(HouseConfigType.income), { required: '请选择收款类别' }),
      picker('payment_type_id', '收款方式', config(HouseConfigType.paymentMethod), { required: '请选择收款方式' }),
      record('house_id', '房源', chooseListing, { required: '请选择房源' }),
      record('visitor_id', '客源', chooseClient, { required: '请选择客源' }),
      money('deal_money', '成交交易金额', '请输入成交交易金额'),
      payers('交款详情', paying, '请完善交款详情'),
      shares('提成详情', sharing, '请完善提成详情'),
      picker('from_group', '所在部门', () => beCurrent<Option[]>('api/fwfwagent/get_store_group')),
      remarks,
      photos('images', '图片(最多9张)', { max: 9 }),
    ],
    done: '添加成功',
    sent: ({ payers, shares, ...fields }) => ({
      ...fields,
      payment: JSON.stringify(
        payers.map(({ side, payer, matter, amount, remark }) => ({
          type: side,
          detail_id: payer,
          matter_id: matter,
          money: amount,
          notes: remark,
        })),
      ),
      draw: JSON.stringify(
        taken(shares).map((share) => ({
          type: roleType(share),
          broker_id: share.broker,
          nickname: share.nickname,
          draw: Number(share.amount),
          money: shares.total,
          faIndex: share.group,
          income_id: fields.income_id,
          ...(roleType(share) === 4 && { add_type_id: share.role, name: share.name, index: share.at - 3 }),
        })),
      ),
    }),
  }
}

import { HouseConfigType } from '@/api/dictionaries'
import { is_you2 } from '@/api/options'
import { choice, custom, decimal, digits, photos, picker, text, video } from '@/forms/rows'
import { severalRow, dictionaryRow, units } from '../../release/parts/rows'
import type { ShopTransfer } from '../../parts/transfers'
import ShopPlace from './ShopPlace.vue'

/** What is sent of a shop for transfer. */
export const transferRecord = {
  title: '',
  transfer_type: '',
  transfer_industry: '',
  rent: '',
  rent_unit: '',
  pay_type: '',
  floorage: '',
  transfer_fee: '1',
  transfer_state: '',
  region: '',
  address: '',
  position: '',
  images: '',
  indoor_images: '',
  contact_name: '',
  contact_phone: '',
  transfer_additional: '',
  transfer_highlights: '',
  is_entrust: '0' as number | string,
  entrust_store_id: '' as number | string,
  entrust_broker_id: '' as number | string,
  show_buy_id: '' as number | string,
  top_buy_id: '' as number | string,
}

export const aboutShop = [
  text('title', '标题', { placeholder: '请输入标题', required: '请填写标题' }),
  dictionaryRow(HouseConfigType.transferType, 'transfer_type', '店铺类型', { required: '请选择店铺类型' }),
  dictionaryRow(HouseConfigType.transferTrade, 'transfer_industry', '行业', { required: '请选择行业' }),
  decimal('rent', '租金', { placeholder: '请输入租金', required: '请填写租金' }),
  picker('rent_unit', '租金单位', units, { returnName: true, required: '请选择租金单位' }),
  dictionaryRow(HouseConfigType.transferPayment, 'pay_type', '支付方式', { required: '请选择支付方式' }),
  decimal('floorage', '面积', { placeholder: '请输入面积', unit: '平', required: '请填写面积' }),
  choice('transfer_fee', '转让费', is_you2, { marked: true }),
  dictionaryRow(HouseConfigType.transferState, 'transfer_state', '状态', { required: '请选择状态' }),
  severalRow(HouseConfigType.transferExtras, 'transfer_additional', '附加'),
  text('transfer_highlights', '房源亮点', { placeholder: '请输入房源亮点' }),
  custom('region', '店铺位置', ShopPlace, { fields: ['region', 'address', 'position'], required: '请选择店铺位置' }),
]

export const contactAndMedia = [
  text('contact_name', '姓名', { placeholder: '请输入姓名', required: '请填写姓名' }),
  digits('contact_phone', '手机号', { placeholder: '请输入手机号', max: 11, required: '请填写手机号' }),
  photos('images', '上传图片', { marked: true }),
  video('indoor_images', '上传视频'),
]

/** The names of a stored shop's choices, as the pickers look for them. */
export const choiceNames = (stored: ShopTransfer) => ({
  transfer_type_name: stored.type_name,
  transfer_industry_name: stored.industry_name,
  transfer_state_name: stored.state_name,
  transfer_additional_name: stored.additional_name,
})

/** What is sent: a company only where the owner wants one, and no plan that wasn't on the screen. */
export function outgoing<R extends typeof transferRecord>(record: R, plansHidden: boolean): R {
  const entrusted = Number(record.is_entrust) === 1
  return {
    ...record,
    ...(!entrusted && { entrust_store_id: '', entrust_broker_id: '' }),
    ...((entrusted || plansHidden) && { show_buy_id: '', top_buy_id: '' }),
  }
}

import { HouseConfigType } from '@/api/dictionaries'
import { transferFees } from '@/api/options'
import { fetchedAtLoad } from '@/components/options'
import { choice, custom, decimal, digits, photos, picker, text, video } from '@/forms/rows'
import type { ShopTransfer } from '../../parts/transfers'
import { dictionaryRow, severalRow, units } from '../../release/parts/rows'
import ShopPlace from './ShopPlace.vue'

/** The body of the request for a shop transfer. */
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
  text('title', '标题', { max: 30, placeholder: '请输入标题', required: '请填写标题' }),
  dictionaryRow(HouseConfigType.transferType, 'transfer_type', '店铺类型', { required: '请选择店铺类型' }),
  dictionaryRow(HouseConfigType.transferTrade, 'transfer_industry', '行业', { required: '请选择行业' }),
  decimal('rent', '租金', { max: 30, placeholder: '请输入租金', required: '请填写租金' }),
  picker('rent_unit', '租金单位', fetchedAtLoad(units), { returnName: true, required: '请选择租金单位' }),
  dictionaryRow(HouseConfigType.transferPayment, 'pay_type', '支付方式', { required: '请选择支付方式' }),
  decimal('floorage', '面积', { max: 30, placeholder: '请输入面积', unit: '平', required: '请填写面积' }),
  choice('transfer_fee', '转让费', transferFees, { marked: true }),
  dictionaryRow(HouseConfigType.transferState, 'transfer_state', '状态', { required: '请选择状态' }),
  severalRow(HouseConfigType.transferExtras, 'transfer_additional', '附加'),
  text('transfer_highlights', '房源亮点', { placeholder: '请输入房源亮点' }),
  custom('region', '店铺位置', ShopPlace, {
    fields: ['region', 'address', 'position'],
    props: { stored: 'name' },
    marked: true,
    check: ({ region, address }) => (region || address ? undefined : { field: 'region', message: '请选择店铺位置' }),
  }),
]

export const contactAndMedia = [
  text('contact_name', '姓名', { max: 30, placeholder: '请输入姓名', required: '请填写姓名' }),
  digits('contact_phone', '手机号', { max: 11, placeholder: '请输入手机号', required: '请填写手机号' }),
  photos('images', '上传图片', { marked: true, max: 9, props: { oneChoice: true } }),
  video('indoor_images', '上传视频'),
]

/** The names of a stored shop's choices, as the pickers look for them. */
export const choiceNames = (stored: ShopTransfer) => ({
  transfer_type_name: stored.type_name,
  transfer_industry_name: stored.industry_name,
  transfer_state_name: stored.state_name,
  transfer_additional_name: stored.additional_name,
})

/** The fields to empty before saving: the company of a shop that isn't entrusted, or the plans of one that is. */
export const unusedFields = (isEntrust: unknown) =>
  Number(isEntrust) === 1 ? { show_buy_id: '', top_buy_id: '' } : { entrust_store_id: '', entrust_broker_id: '' }

import type { Options } from '@/components/options'
import type { Id, Offer } from '@/forms/paidTime'
import {
  choice,
  decimal,
  digits,
  empty,
  longText,
  photos,
  picker,
  place,
  region,
  several,
  text,
  type FormRecord,
  type FormRow,
} from '@/forms/rows'
import { installDuplicates, uniquePhone } from '@/records/duplicates'
import type { usePayment } from '@/utils/payment'
import { areas, certificates, commitments, experiences, feeUnits, matters, serviceTimes, serviceTypes, skills } from './listings'

/** What providers and companies write of an offer. Records keep the names of what was chosen. */

/** Both forms send all of it. */
export const listingRecord: FormRecord & Offer & { identity: Id; is_topping: Id; images?: string } = {
  ...empty(`region publisher_name publisher_phone service_type service_skills certificate experience service_time fees mesure title content service_commitment images
    shop_name shop_address position entrust_store_id city more_matters`),
  show_buy_id: '',
  top_buy_id: '',
  identity: 1,
  is_topping: '0',
  image: [],
}

const one = (field: string, label: string, options: Options, gap?: string): FormRow =>
  picker(field, label, options, { returnName: true, required: gap })
const many = (field: string, label: string, options: Options, gap: string): FormRow =>
  several(field, label, options, { returnName: true, required: gap })

const city = region('region', '所在城市', { required: '请选择所在城市' })
const name = text('publisher_name', '姓名', { required: '请输入姓名' })
const phone = { placeholder: '联系手机号', required: '请输入电话' }
const service = [
  one('service_type', '服务类型', serviceTypes, '请选择服务类型'),
  many('service_skills', '服务技能', skills, '请选择服务技能'),
  many('certificate', '工种证', certificates, '请选择工种证'),
  one('experience', '经验', experiences, '请选择经验'),
  one('service_time', '服务时间', serviceTimes, '请选择服务时间'),
  decimal('fees', '收费标准', { unit: '元', max: 30, required: '请选择输入收费标准' }),
  one('mesure', '收费单位', feeUnits, '请选择收费标准单位'),
]
const about = [text('title', '标题', { max: 30, required: '请输入标题' }), longText('content', '详情', { required: '请输入详情描述' })]
const commitment = many('service_commitment', '服务承诺', commitments, '请选择服务承诺')
const ofCompanies: Partial<FormRow> = { shown: ({ identity }) => Number(identity) === 1 }
const publisher = [
  choice(
    'identity',
    '身份',
    [
      { text: '公司', value: 1 },
      { text: '个人', value: 2 },
    ],
    { marked: true },
  ),
  text('shop_name', '店铺名称', ofCompanies),
  place('shop_address', '店铺地址', { placeholder: '请选择', ...ofCompanies }),
]
const pictures = photos('images', '上传图片', { max: Infinity, required: '请上传图片' })

export const publishingSections: Record<string, FormRow[]> = {
  联系信息: [city, name, digits('publisher_phone', '电话', { max: 11, ...phone })],
  服务信息: service,
  详细介绍: [...about, ...publisher, commitment, pictures],
}
export const entrySections: Record<string, FormRow[]> = {
  联系信息: [
    city,
    one('regionalism', '区域', areas, '请选择区域'),
    name,
    uniquePhone('publisher_phone', '电话', installDuplicates, { required: phone.required }),
  ],
  服务信息: service,
  详细介绍: [...about, commitment, one('more_matters', '更多事项', matters), pictures, longText('notes', '备注')],
}

/** How the time is paid for which a publication is shown. The provider's own list shows what became of it. */
export const displayFee = (order_no: string): Parameters<ReturnType<typeof usePayment>['payHere']> => [
  'api/wxpay/installPay',
  { order_no, type: 1 },
  { kind: 'install', backUrl: '/pages/install/myIndex' },
]

import { beCurrent } from '@/api/client'
import { digits, longText, photos, picker, place, record, sign, text, type FormRow } from '@/forms/rows'
import { listingName } from '@/pages/house/parts/listings'
import { dictionary } from '@/pages/house/release/parts/rows'
import { pick } from '@/platform/screens'
import { letterDay, matter, statement } from '@/records/office/letter'
import type { BrokerListingRow } from '../../parts/listings'
import { pickClient } from '../../visitor/parts/clients'

/** `ViewingLetter`: a client saw a listing with a broker, and signs for it. */
export const viewing = {
  datetime: '',
  entrust_id: '',
  house_id: '' as number | string,
  visitor_id: '',
  visitor_name: '',
  visitor_phone: '',
  autograph_images: '',
  images: '',
  current_address: '',
  viewing_results: '',
  results_description: '',
  take_look_id: '' as number | string,
}
export type Viewing = typeof viewing

/** What a letter has to say: one written at its listing names a client and has photos, one from the list names the viewer and the place. */
const required = {
  listing: { visitor_id: '请选择看房人', autograph_images: '请签名', images: '请上传图片' },
  list: { house_id: '请选择带看房源', visitor_name: '请填写看房人姓名', visitor_phone: '请填写看房人手机号码', autograph_images: '请上传签名', current_address: '请选择当前地点' },
}

export const chooseListing = () => pick<BrokerListingRow>('/pages/houseBroker/source', { from: 'confirmation' })
const terms = async (config_id: number | string) => (await beCurrent<{ text?: string } | null>('api/fwfwagent/get_standards_declarations', { config_id }))?.text ?? ''

/** `chosen` takes the listing that the letter from the list asks for. */
export function viewingRows(from: 'listing' | 'list', chosen: (listing: BrokerListingRow) => void): FormRow[] {
  const rows = [
    letterDay(),
    matter(dictionary(52)),
    record('house_id', '带看房源', async () => {
      const listing = await chooseListing()
      if (listing) chosen(listing)
      return listing && { id: listing.id, name: listingName(listing) }
    }),
    record('visitor_id', '看房人', pickClient),
    text('visitor_name', '看房人姓名'),
    digits('visitor_phone', '看房人手机号码', { max: 11 }),
    statement(terms),
    sign('autograph_images'),
    photos('images', '上传图片', { max: 99 }),
    place('current_address', '当前地点', { fields: ['current_address'], placeholder: '获取' }),
    picker('viewing_results', '看房结果', dictionary(53), { required: '请选择看房结果' }),
    longText('results_description', '结果说明', { placeholder: '请输入结果说明' }),
  ]
  const words: Record<string, string> = required[from]
  return rows.map((row) => (words[row.field] ? { ...row, required: words[row.field] } : row))
}

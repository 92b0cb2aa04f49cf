import type { Ref } from 'vue'
import { beCurrent } from '@/api/client'
import { HouseConfigType } from '@/api/dictionaries'
import type { CardContent } from '@/components/RecordCard.vue'
import { digits, longText, photos, picker, place, record, said, sign, text, type FormRow } from '@/forms/rows'
import { dictionary } from '@/pages/house/release/parts/rows'
import { pick, type Target } from '@/platform/screens'
import { layoutText, ListingKind, listingName } from '@/records/listings'
import { letterDay, matter, statement } from '@/records/office/letter'
import { store } from '@/store/session'
import { beside, plainNumber, split } from '@/utils/text'
import { doorText, type BrokerListing } from '../../parts/listing'
import { priceOf } from '../../parts/listings'
import type { ClientRow } from '../../visitor/parts/clients'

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

/** What is one form's own. */
export interface ViewingForm {
  /** The screen on which the client is picked. */
  clients: Target
  card: (listing: BrokerListing) => CardContent
  /** What a row says or asks here, by its field. */
  rows: Record<string, Partial<FormRow>>
}

const areaOf = ({ floorage }: BrokerListing) => (Number(floorage) ? `${plainNumber(floorage)}m²` : '')
const aboutListing = (listing: BrokerListing): CardContent => ({ picture: split(listing.images)[0] ?? null, title: listingName(listing) })

/** A letter written at its listing names a client and has photos. */
export const atListing: ViewingForm = {
  clients: ['/pages/houseBroker/RoomOk/visitor'],
  card: (listing) => ({
    ...aboutListing(listing),
    lines: [doorText(listing), beside(layoutText(listing), areaOf(listing))],
    price: listing.type === ListingKind.sale ? `${plainNumber(listing.price)}万元` : priceOf(listing).price,
  }),
  rows: {
    visitor_id: { required: '请选择看房人' },
    autograph_images: { required: '请签名' },
    images: { required: '请上传图片' },
    current_address: { marked: true },
    results_description: { props: { placeholder: '请输入结果说明' } },
  },
}
/** One written from the list of letters names the viewer and the place. */
export const fromList: ViewingForm = {
  clients: ['/pages/houseBroker/visitor', { from: 'confirmation' }],
  card: (listing) => ({
    ...aboutListing(listing),
    lines: [layoutText(listing), beside(listing.house_type_id_name, areaOf(listing)), listing.region],
    ...priceOf(listing),
  }),
  rows: {
    house_id: { required: '请选择带看房源' },
    community: { marked: true },
    visitor_name: { required: '请填写看房人姓名' },
    visitor_phone: { required: '请填写看房人手机号码' },
    statement: { marked: true },
    autograph_images: { required: '请上传签名' },
    current_address: { required: '请选择当前地点' },
    take_look_id: { label: '选择带看人', required: '请选择带看人' },
  },
}

const terms = async (config_id: number | string) =>
  (await beCurrent<{ text?: string } | null>('api/fwfwagent/get_standards_declarations', { config_id }))?.text ?? ''

/** `shown` holds the listing that the letter is about, and takes the one that is picked. */
export function viewingRows({ clients, rows: own }: ViewingForm, shown: Ref<BrokerListing | undefined>): FormRow[] {
  const rows = [
    letterDay(),
    matter(dictionary(HouseConfigType.entrustedMatter)),
    record('house_id', '带看房源', async () => {
      const listing = await pick<BrokerListing>('/pages/houseBroker/source', { from: 'confirmation' })
      if (listing) shown.value = listing
      return listing && { id: listing.id, name: listingName(listing) }
    }),
    said('community', '带看小区位置', () => beside(shown.value?.region, shown.value?.address), { shown: () => !!shown.value }),
    record('visitor_id', '看房人', async () => {
      const client = await pick<ClientRow>(...clients)
      return client && { id: client.id, name: beside(client.title, client.visitor_phone) }
    }),
    text('visitor_name', '看房人姓名'),
    digits('visitor_phone', '看房人手机号码', { max: 11 }),
    statement(terms),
    sign('autograph_images'),
    photos('images', '上传图片', { max: 99 }),
    place('current_address', '当前地点', { fields: ['current_address'], placeholder: '获取' }),
    picker('viewing_results', '看房结果', dictionary(HouseConfigType.viewingResult), { required: '请选择看房结果' }),
    longText('results_description', '结果说明', { placeholder: '请输入' }),
    said('take_look_id', '带看人', () => store.user?.nickname || store.profile?.nickname || '当前账户未设置昵称', { marked: true }),
  ]
  return rows.map((row) => ({ ...row, ...own[row.field] }))
}

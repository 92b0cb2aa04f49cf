import { shallowRef } from 'vue'
import { beCurrent } from '@/api/client'
import { HouseConfigType } from '@/api/dictionaries'
import type { CardContent } from '@/components/RecordCard.vue'
import { useForm } from '@/forms/form'
import { block, custom, digits, empty, longText, photos, picker, record, said, sign, text, type FormRow } from '@/forms/rows'
import { dictionary } from '@/pages/house/release/parts/rows'
import type { Target } from '@/platform/addresses'
import { pick } from '@/platform/screens'
import { layoutText, ListingKind, listingName } from '@/records/listings'
import { letterDay, matter, statement } from '@/records/office/letter'
import { store } from '@/store/session'
import { beside, joined, plainNumber, txt } from '@/utils/text'
import type { BrokerListing } from '../../parts/listing'
import { coverOf, unitPriceText } from '../../parts/listings'
import type { ClientRow } from '../../visitor/parts/clients'
import HereField from './HereField.vue'
import ListingField from './ListingField.vue'

/** The listing of a letter, from its own screen or from the hub. */
export type Viewed = Omit<BrokerListing, 'followup' | 'housenotes' | 'detail'>

/** The differences between the two forms. */
interface ViewingForm {
  /** The screen on which the client is picked. */
  clients: Target
  /** Marks, checks and words of the rows, by field. */
  rows: Record<string, Partial<FormRow>>
}

const rentText = ({ rent, rent_unit }: Viewed) => txt`${plainNumber(rent)}${rent_unit}`

/** A letter written at its listing names a client and has photos. */
export const atListing: ViewingForm = {
  clients: ['/pages/houseBroker/RoomOk/visitor'],
  rows: {
    visitor_id: { required: '请选择看房人' },
    autograph_images: { required: '请签名' },
    images: { required: '请上传图片' },
    current_address: { marked: true },
    results_description: { props: { placeholder: '请输入结果说明' } },
  },
}
export const atListingCard = (listing: Viewed, door: string): CardContent => ({
  picture: coverOf(listing.images),
  title: listingName(listing),
  lines: [door, joined(' ', layoutText(listing), listing.floorage ? `${listing.floorage}m²` : '')],
  price: [ListingKind.rental, ListingKind.shopTransfer].some((kind) => kind === Number(listing.type))
    ? rentText(listing)
    : `${plainNumber(listing.price)}万元`,
})

/** One written from the list of letters names the viewer and the place. */
export const fromList: ViewingForm = {
  clients: ['/pages/houseBroker/visitor', { from: 'confirmation' }],
  rows: {
    house_id: { required: '请选择带看房源' },
    community: { marked: true },
    visitor_name: { required: '请填写看房人姓名' },
    visitor_phone: { required: '请填写看房人手机号码', marked: false },
    statement: { marked: true },
    autograph_images: { required: '请上传签名' },
    current_address: { required: '请选择当前地点' },
    take_look_id: { label: '选择带看人', required: '请选择带看人', props: { text: () => store.user?.nickname ?? '' } },
  },
}
export const fromListCard = (listing: Viewed): CardContent => ({
  picture: coverOf(listing.images),
  title: joined(' ', listingName(listing), layoutText(listing)),
  lines: [beside(listing.house_type_id_name, `${plainNumber(listing.floorage)}m²`, listing.region)],
  ...(Number(listing.type) === ListingKind.sale
    ? { price: `${plainNumber(listing.price)}万`, priceNote: unitPriceText(listing) }
    : { price: rentText(listing) }),
})

export const clientName = ({ title, visitor_phone }: Partial<ClientRow>): string => txt`${title}${visitor_phone}`

const terms = async (config_id: number | string) =>
  (await beCurrent<{ text?: string | null } | null>('api/fwfwagent/get_standards_declarations', { config_id }))?.text ?? ''

/** The form of a viewing letter, with the listing and the client that it shows. */
export function useViewing(own: ViewingForm, card: (listing: Viewed) => CardContent, given?: Viewed) {
  const listing = shallowRef(given)
  const client = shallowRef<Partial<ClientRow>>({})

  async function chooseListing(): Promise<void> {
    const picked = await pick<Viewed>('/pages/houseBroker/source', { from: 'confirmation' })
    if (!picked) return
    listing.value = picked
    form.record.house_id = picked.id
  }
  async function chooseClient() {
    const picked = await pick<ClientRow>(...own.clients)
    if (picked) client.value = picked
    return picked && { id: picked.id, name: clientName(picked) }
  }

  const rows = [
    letterDay(),
    matter(dictionary(HouseConfigType.entrustedMatter)),
    block('house_id', ListingField, {
      fields: ['house_id'],
      props: { card: () => listing.value && card(listing.value), choose: chooseListing, marked: !!own.rows.house_id?.required },
    }),
    said('community', '带看小区位置', () => joined(' ', listing.value?.region, listing.value?.address), {
      shown: () => !!listing.value,
      below: true,
    }),
    record('visitor_id', '看房人', chooseClient),
    text('visitor_name', '看房人姓名'),
    digits('visitor_phone', '看房人手机号码'),
    statement(terms),
    sign('autograph_images', '签名', { props: { of: () => [form.record.house_id, form.record.visitor_id] } }),
    photos('images', '上传图片', { props: { oneByOne: true } }),
    custom('current_address', '当前地点', HereField, { fields: ['current_address'] }),
    picker('viewing_results', '看房结果', dictionary(HouseConfigType.viewingResult), { required: '请选择看房结果' }),
    longText('results_description', '结果说明'),
    said('take_look_id', '带看人', () => store.user?.nickname || '当前账户未设置昵称', { marked: true }),
  ]
  const form = useForm<Record<string, string | number>>({
    record: {
      ...empty(`visitor_id visitor_name visitor_phone current_address viewing_results results_description datetime entrust_id
        autograph_images images`),
      house_id: given?.id ?? '',
      take_look_id: store.user?.uid ?? '',
    },
    rows: rows.map((row) => ({ ...row, ...own.rows[row.field] })),
  })
  return { form, listing, client }
}

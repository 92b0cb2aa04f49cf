/*
 * Describes the form for handing on a shop, as a plain Entry with its own endpoint and record. It
 * does not pass through saleEntry or rentalEntry, so nothing limits its rows from outside, and the
 * rows that need a limit state max: 30 themselves. The empty flagsOf replaces the default body, so
 * the flags are requested without a type. regionless keeps useEntry from asking for the broker's
 * region, which the place row fills instead. The question is put before every save, drafts
 * included, and also turns on the mask.
 */
import { HouseConfigType } from '@/api/dictionaries'
import { is_shi, transferFees } from '@/api/options'
import { choice, custom, day, decimal, empty, longText, photos, picker, text } from '@/forms/rows'
import { severalRow, dictionaryRow, units } from '@/pages/house/release/parts/rows'
import ShopPlace from '@/pages/house/storeTransfer/parts/ShopPlace.vue'
import { listingDuplicates, uniquePhone } from '@/records/duplicates'
import { confirmation, type Entry } from './entry'
import { asked, film, images, mentality, must, owners, pool, situation } from './rows'

/**
 * Used for two phone checks, the owners' and the contact's, so both show the same hint and wait
 * equally long. It overrides only emptied and pause: the owners still search with the default page
 * size of 100, and contact_phone keeps the search that listingDuplicates brings.
 */
const lookup = { emptied: '请输入手机号', pause: 50 }

/** A shop that a broker's client hands on. */
export const shopTransfer: Entry = {
  what: '店铺转让',
  add: 'api/fwfwagent/store_transfer_add_agent',
  record: {
    type: 4,
    owner: [{ name: '', phone: '' }],
    region: '',
    disc_type: '3',
    is_key: '1',
    transfer_fee: '1',
    ...empty(`
      address position block unit room_number state contact_name contact_phone title rent rent_unit floorage transfer_highlights images indoor_images
      transfer_type transfer_industry pay_type transfer_state transfer_additional becomedue_time mentality situation source source_type
      transfer_supporting more_matters notes_notes notes_images`),
  },
  sections: {
    核心信息: [
      owners(lookup),
      custom('region', '店铺位置', ShopPlace, { fields: ['region', 'address', 'position'], props: { stored: 'address' } }),
    ],
    基础信息: [
      text('contact_name', '姓名', { max: 30 }),
      uniquePhone('contact_phone', '手机号', { ...listingDuplicates, ...lookup }, { props: { max: 30, placeholder: '请输入' } }),
      must(text('title', '标题', { max: 30 })),
      must(decimal('rent', '租金', { max: 30, placeholder: '请输入租金' })),
      must(picker('rent_unit', '单位', units, { returnName: true }), '租金单位不能为空'),
      must(decimal('floorage', '面积', { max: 30, placeholder: '请输入面积', unit: '平' })),
      asked(text('transfer_highlights', '房源亮点', { placeholder: '请输入房源亮点' })),
      images(),
      film(),
    ],
    标签信息: [
      pool(),
      asked(dictionaryRow(HouseConfigType.transferType, 'transfer_type', '店铺类型')),
      asked(dictionaryRow(HouseConfigType.transferTrade, 'transfer_industry', '行业')),
      must(dictionaryRow(HouseConfigType.transferPayment, 'pay_type', '付款方式')),
      choice('transfer_fee', '转让费', transferFees),
      dictionaryRow(HouseConfigType.transferState, 'transfer_state', '状态'),
      asked(severalRow(HouseConfigType.transferExtras, 'transfer_additional', '附加')),
    ],
    更多信息: [
      asked(choice('is_key', '有无钥匙', is_shi)),
      asked(day('becomedue_time', '到期时间', { start: 'today' })),
      mentality('房主心态'),
      ...situation('房屋现状'),
      asked(severalRow(HouseConfigType.transferEquipment, 'transfer_supporting', '配套设施')),
      asked(dictionaryRow(HouseConfigType.moreMatters, 'more_matters', '更多事项')),
      longText('notes_notes', '经纪人备注'),
      photos('notes_images', '经纪人备注图片(最多9张)', { max: 9 }),
    ],
  },
  flagsOf: {},
  regionless: true,
  question: confirmation,
}

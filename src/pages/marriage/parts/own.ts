import { beCurrent } from '@/api/client'
import type { Fact } from '@/records/FactGrid.vue'
import { factsOf, ranges, rangeText, type MemberProfile } from './profiles'

/** The service gives members their own profile with its ranges and photos as lists. */
type OwnReply = Omit<MemberProfile, 'images' | (typeof ranges)[number]> &
  Record<(typeof ranges)[number], [string, string] | null> & { images: string[] | null; hy_look_num?: number }
export type OwnProfile = MemberProfile & { hy_look_num?: number }

export const readOwn = (reply: OwnReply): OwnProfile => ({
  ...reply,
  ...(Object.fromEntries(ranges.map((field) => [field, (reply[field] ?? []).join('-')])) as Pick<MemberProfile, (typeof ranges)[number]>),
  images: (reply.images ?? []).join(','),
  beborn_time: reply.beborn_time_text ? new Date(`${reply.beborn_time_text.slice(0, 10)}T00:00`).getTime() / 1000 : '',
})

/** Refused for members who have none. */
export const ownProfile = async (): Promise<OwnProfile> => readOwn(await beCurrent<OwnReply>('api/hy/marriageMyDetail'))

/** Members see every row of their own profile, so that they find what is missing. */
export const ownFacts = (profile: MemberProfile): Record<string, Fact[]> => ({
  个人情况: factsOf(profile, {
    height: '身高',
    education: '学历',
    industry: '行业',
    constellation: '星座',
    beborn_time_text: '出生日期',
    hun: '婚姻情况',
    domicile: '户籍',
    x_address: '现居地',
    region: '区域',
    che: '买车情况',
    fang: '买房情况',
  }),
  理想对象: [
    { label: '身高', value: rangeText(profile.d_height, '厘米') },
    ...factsOf(profile, {
      d_income: '收入',
      d_age: '年龄',
      d_address: '现居地',
      d_domicile: '户籍',
      d_hun: '婚姻状况',
      d_education: '学历',
    }),
  ],
})

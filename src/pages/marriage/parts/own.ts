import { beCurrent } from '@/api/client'
import { ranges, type MemberProfile } from './profiles'

/** The service gives members their own profile with its ranges and photos as lists. */
type OwnReply = Omit<MemberProfile, 'images' | (typeof ranges)[number]> &
  Record<(typeof ranges)[number], [string, string] | null> & { images: string[] | null; beborn_time_text?: string; hy_look_num?: number }
export type OwnProfile = MemberProfile & { hy_look_num?: number }

export const readOwn = (reply: OwnReply): OwnProfile => ({
  ...reply,
  ...(Object.fromEntries(ranges.map((field) => [field, (reply[field] ?? []).join('-')])) as Pick<MemberProfile, (typeof ranges)[number]>),
  images: (reply.images ?? []).join(','),
  beborn_time: reply.beborn_time_text ? new Date(`${reply.beborn_time_text.slice(0, 10)}T00:00`).getTime() / 1000 : '',
})

/** Refused for members who have none. */
export const ownProfile = async (): Promise<OwnProfile> => readOwn(await beCurrent<OwnReply>('api/hy/marriageMyDetail'))

import { shallowReactive } from 'vue'
import { beCurrent } from '@/api/client'
import { shrinkImage } from '@/platform/media'
import { show } from '@/platform/notices'
import { screenAddress, topScreen, useScreen } from '@/platform/screens'
import { onShareMenu, shareCard as sendCard } from '@/platform/wechat'
import { defaultImg } from '@/settings'

/** What a screen shares. */
export interface Share {
  title: string
  imageUrl: string
  /** Route and query that the card opens. */
  path: string
}

const homePath = '/pages/home/home'
const summary = '我正在使用禾岚生活平台，赶紧跟我一起来体验！'

/** The platform itself, for screens that have nothing of their own to share. */
export const platformShare: Share = { title: '禾岚生活平台', imageUrl: '', path: homePath }

/** The share record of each screen, filled when its own record has loaded. */
const shares = new WeakMap<object, Share>()

export function useShare(): Share {
  const { screen } = useScreen()
  const share = shares.get(screen) ?? shallowReactive({ ...platformShare })
  shares.set(screen, share)
  return share
}

/** The route and query by which the screen in front was opened. */
export const currentPath = (): string => `/${screenAddress(topScreen.value!)}`

/** Hands a record to WeChat as a card, with a small copy of its picture. */
export async function shareCard({ title, imageUrl, path }: Share, scene: 'chat' | 'timeline' = 'chat'): Promise<void> {
  const picture = await shrinkImage(imageUrl || defaultImg, 75, 200).catch(() => shrinkImage(defaultImg, 75, 200))
  show((await sendCard({ title, path, imageUrl: picture, summary }, scene)) ? '分享成功' : '分享失败')
}

/** Answers the phone's own share menu with the card of the screen in front, and counts the share. */
export function answerShareMenu(): void {
  onShareMenu((scene) => {
    beCurrent('api/my/add_retransmission_num', { type: scene === 'chat' ? 1 : 2 }).catch(() => undefined)
    const share = shares.get(topScreen.value!)
    const path = share && share.path !== homePath ? share.path : currentPath()
    return { title: share?.title ?? platformShare.title, imageUrl: share?.imageUrl ?? '', path, summary }
  })
}

import { shallowReactive } from 'vue'
import { beCurrent } from '@/api/client'
import { shrinkImage } from '@/platform/media'
import { show } from '@/platform/notices'
import { screenAddress, topScreen, useScreen } from '@/platform/screens'
import { onShareMenu, requireWechat, sendCard, type Share, type ShareScene } from '@/platform/wechat'
import { defaultImg, wechat } from '@/settings'

export type { Share }

const summary = '我正在使用禾岚生活平台，赶紧跟我一起来体验！'
const defaults: Share = { title: '禾岚生活平台', imageUrl: '', path: '/pages/home/home' }

/** The share record of each screen, filled when its own record has loaded. */
const shares = new WeakMap<object, Share>()

export function useShare(): Share {
  const { screen } = useScreen()
  const share = shares.get(screen) ?? shallowReactive({ ...defaults })
  shares.set(screen, share)
  return share
}

async function send({ title, imageUrl, path }: Share, scene: ShareScene): Promise<void> {
  const miniProgram = { id: wechat.miniProgramId, path, type: 0 as const, webUrl: wechat.webUrl }
  const sent = await sendCard({ type: 5, title, summary, imageUrl, miniProgram }, scene)
  show(sent ? '分享成功' : '分享失败', { tick: sent })
}

/** Sends a card with a thumbnail to a WeChat chat. Does nothing when the picture can't be loaded. */
export async function shareCard(share: Share): Promise<void> {
  requireWechat('分享')
  const thumbnail = await shrinkImage(share.imageUrl || defaultImg, 75, 200).catch(() => undefined)
  if (thumbnail) await send({ ...share, imageUrl: thumbnail }, 'chat')
}

/** Sends the fixed card of the home screen; its picture goes by URL. */
export const sharePlatform = (scene: ShareScene): Promise<void> =>
  send({ title: defaults.title, imageUrl: wechat.cardImg, path: 'pages/home/home' }, scene)

/** Answers the phone's share menu with the card of the screen in front, and counts the share. */
export function answerShareMenu(): void {
  onShareMenu((scene) => {
    beCurrent('api/my/add_retransmission_num', { type: scene === 'chat' ? 1 : 2 }).catch(() => undefined)
    const share = shares.get(topScreen.value!) ?? defaults
    return { ...share, path: share.path === defaults.path ? `/${screenAddress(topScreen.value!)}` : share.path }
  })
}

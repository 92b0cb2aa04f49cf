import { shallowReactive } from 'vue'
import { beCurrent } from '@/api/client'
import { tellRefusal } from '@/api/request'
import { shrinkImage } from '@/platform/media'
import { indicated, show } from '@/platform/notices'
import { addressOf } from '@/platform/addresses'
import { stillInFront, topScreen, useScreen, type Screen } from '@/platform/screens'
import { onShareMenu, requireWechat, sendCard, type Share, type ShareScene } from '@/platform/wechat'
import { defaultImg, wechat } from '@/settings'
import { stillOf } from './upload'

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
  show(sent ? '分享成功' : '分享失败')
}

/** Sends a card with a thumbnail to a WeChat chat; with the default picture where the record's own can't be loaded. */
export async function shareCard(share: Share): Promise<void> {
  requireWechat('分享')
  const here = stillInFront()
  const imageUrl = await indicated('正在准备分享', () =>
    shrinkImage(stillOf(share.imageUrl) || defaultImg)
      .catch(() => shrinkImage(defaultImg))
      .catch(() => undefined),
  )
  if (!here()) return
  if (imageUrl) await send({ ...share, imageUrl }, 'chat')
  else show('分享失败')
}

/** Sends the fixed card of the home screen; its picture goes by URL. */
export const sharePlatform = (scene: ShareScene): Promise<void> =>
  send({ title: defaults.title, imageUrl: wechat.cardImg, path: 'pages/home/home' }, scene)

/** The address of a screen without a card of its own, and without the records that it may carry. */
function publicAddress({ route, query }: Screen): string {
  const records = { data: undefined, info: undefined, item: undefined, text: undefined }
  return addressOf(route.path, { ...query, ...records })
}

/** Answers the phone's share menu with the card of the screen in front, and counts the share. */
export function answerShareMenu(): void {
  onShareMenu((scene) => {
    beCurrent('api/my/add_retransmission_num', { type: scene === 'chat' ? 1 : 2 }).catch(tellRefusal)
    const share = shares.get(topScreen.value!) ?? defaults
    return {
      ...share,
      imageUrl: stillOf(share.imageUrl),
      path: share.path === defaults.path ? `/${publicAddress(topScreen.value!)}` : share.path,
    }
  })
}

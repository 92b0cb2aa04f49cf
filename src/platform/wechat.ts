import { wechat } from '@/settings'
import { chooseAction } from './actionSheet'
import { Failure } from './failure'
import { http } from './http'

/**
 * WeChat as the phone offers it. Away from a phone each call shows what would happen and lets the
 * person choose how it ends.
 */

export interface WechatIdentity {
  openid: string
  unionid: string
}

export interface ShareCard {
  title: string
  /** The route that the card opens in the platform's mini-program. */
  path: string
  imageUrl: string
  summary: string
}

/** The order that the service prepared for an app payment. */
export interface WxPayOrderInfo {
  appid: string
  noncestr: string
  package: string
  partnerid: string
  prepayid: string
  timestamp: string
  sign: string
}

/** The signed-in WeChat user; nothing when the user called it off. Rejects when WeChat refuses. */
export async function signIn(): Promise<WechatIdentity | undefined> {
  const outcome = await chooseAction({
    title: '微信登录',
    details: ['演示环境，请选择微信账号'],
    actions: ['已绑定手机的微信', '未绑定手机的微信', '登录失败'],
  })
  if (outcome === '登录失败') throw new Failure('微信登录失败')
  if (!outcome) return undefined
  const name = outcome === '已绑定手机的微信' ? 'bound' : 'new'
  return { openid: `openid-${name}`, unionid: `unionid-${name}` }
}

/** True when the card was sent to a chat or to the timeline. */
export async function shareCard(card: ShareCard, scene: 'chat' | 'timeline' = 'chat'): Promise<boolean> {
  const to = scene === 'chat' ? '微信好友' : '朋友圈'
  return (await chooseAction({ title: `分享到${to}`, details: [card.title, card.path], actions: ['发送'] })) !== undefined
}

/** True when the picture was sent to a chat. */
export async function shareImage(imageUrl: string): Promise<boolean> {
  return (await chooseAction({ title: '发送图片给微信好友', details: [imageUrl], actions: ['发送'] })) !== undefined
}

export type PayOutcome = 'paid' | 'cancelled' | 'failed'

export async function pay(order: WxPayOrderInfo): Promise<PayOutcome> {
  const outcome = await chooseAction({
    title: '微信支付',
    details: [`预付单 ${order.prepayid}`],
    actions: ['确认支付', '支付失败'],
    cancel: '取消支付',
  })
  if (!outcome) return 'cancelled'
  if (outcome === '支付失败') return 'failed'
  // WeChat itself tells the service of the money; away from a phone nobody else would.
  const told = await http({ url: wechat.paidUrl, method: 'POST', data: { prepayid: order.prepayid } }).catch(() => undefined)
  return told?.status === 200 ? 'paid' : 'failed'
}

/** The phone's share menu asks for the card of the current screen; browsers have no such menu. */
export function onShareMenu(card: (scene: 'chat' | 'timeline') => ShareCard): void {
  window.addEventListener('wechat-share-menu', (event) => {
    const { scene, answer } = (event as CustomEvent<{ scene: 'chat' | 'timeline'; answer: (card: ShareCard) => void }>).detail
    answer(card(scene))
  })
}

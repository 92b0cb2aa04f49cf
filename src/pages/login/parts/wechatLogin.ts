import { ApiFailure } from '@/api/request'
import type { ReplyEnvelope, SessionUser } from '@/api/types'
import { Failure } from '@/platform/failure'
import { http } from '@/platform/http'
import { serviceUrl } from '@/settings'

/**
 * Logs a WeChat user in. The request knows no session and its codes are its own: 1 is logged in, 405
 * asks for a phone number.
 */
export async function wechatLogin(fields: {
  app_openid: string
  phone: string | null
  captcha: string | null
  scene?: string
  unionID: string
}): Promise<ReplyEnvelope<SessionUser>> {
  const headers = { 'content-type': 'application/json' }
  const { body } = await http({ url: `${serviceUrl}api/login/wxLogin`, method: 'POST', headers, data: fields }).catch(() => {
    throw new ApiFailure('offline', '网络连接失败，请检查网络后重试')
  })
  if (typeof body !== 'object' || body === null || !('code' in body)) throw new Failure('服务暂时不可用，请稍后重试')
  return { ...(body as ReplyEnvelope<SessionUser>), code: Number(body.code) }
}

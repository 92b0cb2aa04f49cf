import { refuse, text, type Endpoint } from '../endpoint'
import { byMobile, register, startSession } from '../users'

const smsCode = '1234'

/** Login, profile and memberships. */
export const endpoints: Record<string, Endpoint> = {
  'api/common/captcha': ({ mobile }) => void (/^1\d{10}$/.test(text(mobile)) || refuse('手机号格式不正确')),
  'api/login/login': ({ phone, code }) => {
    if (text(code) !== smsCode) refuse('验证码错误')
    return startSession(byMobile(text(phone)) ?? register(text(phone)))
  },
  'api/login/loginPassword': ({ mobile, password }) => {
    const user = byMobile(text(mobile))
    return user && user.password === text(password) ? startSession(user) : refuse('手机号或密码错误')
  },
  'api/login/get_ws_url': (_, { origin }) => `${new URL(origin).host}/notices`,
  'api/my/get_agent_info': (_, { who }) => (who().memberships.length ? who().memberships : null),
  'api/my/get_user_images': (_, { who }) => {
    const { id, avatar, nickname, mobile, hy_look_num } = who()
    return { id, avatar, nickname, mobile, hy_look_num }
  },
}

import { contract } from '../contract'
import { Answer, Refusal, refuse, text, type Fields, type Handlers } from '../endpoint'
import { byMobile, register, startSession, users } from '../users'

const smsCode = '1234'
export const checkCode = (code: unknown) => void (text(code) === smsCode || refuse('验证码错误'))

/** The account of a number, which proved to be the caller's by its SMS code. */
function byCode({ phone, code }: Fields) {
  checkCode(code)
  return byMobile(text(phone)) ?? register(text(phone))
}

/** WeChat users are known by their `unionID`; a new one has to name a phone number first. */
function byWechat({ unionID, phone, captcha }: Fields) {
  const known = users.rows.find((user) => user.unionID === text(unionID))
  if (known) return known
  if (!phone) throw new Refusal('请绑定手机号', 405)
  return Object.assign(byCode({ phone, code: captcha }), { unionID: text(unionID) })
}

const clauses = (intro: string, ...titles: string[]) =>
  `<p>${intro}</p>${titles.map((title, at) => `<p><b>第${'一二三四五'[at]}条　${title}</b></p><p>${clauseText[title]}</p>`).join('')}`
const clauseText: Record<string, string> = {
  服务内容: '禾岚平台为您提供房屋、求职、家政、安装维修、婚姻介绍等本地生活信息的发布、查找与联系服务。',
  账号使用: '您应使用本人手机号注册，并妥善保管登录信息。账号仅限本人使用，不得转让或出租。',
  信息发布: '您发布的信息应当真实、合法、有效。平台有权下架虚假、重复或违法的内容。',
  信息收集: '我们收集您的手机号用于登录和联系，收集您的位置用于推荐附近的房源和服务；经纪人的位置还用于门店的人员调度。',
  信息使用: '未经您同意，我们不会向第三方提供您的个人信息；您查看他人电话时，对方可能看到您的联系记录。',
  您的权利: '您可以随时在“我的”中修改资料、注销账号，或在手机设置中关闭定位等权限。',
}

export const agreements = {
  contents: clauses('欢迎使用禾岚平台。使用前请仔细阅读本协议。', '服务内容', '账号使用', '信息发布'),
  content: clauses('我们重视您的个人信息。本政策说明我们收集什么、用来做什么。', '信息收集', '信息使用', '您的权利'),
}

const session = 'token uid phone nickname unionID'

/** Login and memberships. */
export const endpoints: Handlers = {
  'api/common/captcha': contract(
    { reads: 'mobile type' },
    ({ mobile }) => void (/^1\d{10}$/.test(text(mobile)) || refuse('手机号格式不正确')),
  ),
  'api/common/xieYiS': contract({ reads: '', gives: 'contents content' }, () => agreements),
  'api/login/login': contract({ reads: 'phone code scene', gives: session }, (fields) => startSession(byCode(fields))),
  'api/login/wxLogin': contract(
    { reads: 'app_openid phone captcha scene unionID', gives: session },
    (fields) => new Answer(startSession(byWechat(fields)), '登录成功'),
  ),
  'api/login/bangPhone': contract({ reads: 'phone code scene unionID captcha', gives: session }, (fields, { who }) => {
    checkCode(fields.code)
    const owner = byMobile(text(fields.phone))
    if (owner && owner !== who()) refuse('该手机号已绑定其他账号')
    return startSession(Object.assign(who(), { mobile: text(fields.phone) }))
  }),
  'api/login/loginPassword': contract({ reads: 'mobile password scene', gives: session }, ({ mobile, password }) => {
    const user = byMobile(text(mobile))
    return user && user.password === text(password) ? startSession(user) : refuse('手机号或密码错误')
  }),
  'api/login/get_ws_url': contract({ reads: '' }, (_, { origin }) => `${new URL(origin).host}/notices`),
  'api/my/get_agent_info': contract({ reads: '', gives: 'id name agent map idea store_id' }, (_, { who }) =>
    who().memberships.length ? who().memberships : null,
  ),
  'api/my/add_retransmission_num': contract({ reads: 'type' }, () => null),
}

/*
 * Serves a user's own account: profile, password, invitations and spending. Handlers change the
 * user object that `who()` returns, and a new mobile or password also ends that user's sessions.
 * On loading, it fills the order store with paid sample orders for user 1, which the spending list
 * then reads like real ones.
 */
import { timeText } from '@/utils/dates'
import { contract } from '../contract'
import { refuse, text, type Handlers } from '../endpoint'
import { openOrder, orders } from '../orders'
import { picture } from '../pictures'
import { days, demand, matching, now, paged } from '../records'
import { byMobile, endSessions, type User } from '../users'
import { checkCode } from './account'

/** Why users want their account deleted; someone looks through it. */
const deletions = new Map<number, string>()

/** Who came by an invitation of the first sample user. */
const invited = Array.from({ length: 26 }, (_, at) => ({
  id: at + 1,
  uid: 1,
  user_mobile: `1${['38', '59', '36', '77'][at % 4]}****${String(1009 + at * 317).slice(-4)}`,
  money: at === 3 ? null : (at % 5 ? (at * 37) % 400 : 0).toFixed(2),
  promotion_handle: at % 3 ? 1 : 0,
}))

const spent: [string, number][] = [
  ['二手房展示 30 天', 30],
  ['保洁服务预约', 120],
  ['房源置顶 7 天', 58],
  ['查看简历电话', 20],
  ['空调清洗预约', 160],
  ['搬家服务预约', 380],
]
// Runs from the oldest order to the newest: 23 lies 255 days back and 0 only 2. Order 6 gets an
// empty title, which the spending list sends as null.
for (let at = 23; at >= 0; at--) {
  const [title, money] = spent[at % spent.length]!
  openOrder({ uid: 1, title: at === 6 ? '' : title, money: money.toFixed(2), paid: () => undefined }).paytime =
    now() - days(at * 11 + 2) - at * 3571
}

function changeMobile(user: User, mobile: string, captcha: unknown): void {
  // The code, the form of the number and its being free are all checked before the user is
  // touched, so a refusal changes nothing.
  checkCode(captcha)
  if (!/^1\d{10}$/.test(mobile)) refuse('手机号格式不正确')
  if (byMobile(mobile)) refuse('该手机号已被使用')
  user.mobile = mobile
  // Comes last, since sessions should end only for a change that has really been made.
  endSessions(user)
}

/** A user's own corner: profile, password, invitations, spending. */
export const endpoints: Handlers = {
  'api/my/get_user_images': contract({ reads: 'reason' }, ({ reason }, { who }) => {
    const { id, avatar, nickname, mobile, hy_look_num } = who()
    // A given reason is stored along the way. The map holds one per user, so a later reason
    // replaces the earlier one.
    if (reason) deletions.set(id, text(reason))
    return { id, avatar, nickname, mobile, hy_look_num }
  }),
  'api/my/edit_avatar': contract({ reads: 'avatar' }, ({ avatar }, { who }) => void (who().avatar = text(avatar))),
  'api/my/edit_nickname': contract({ reads: 'nickname mobile captcha' }, ({ nickname, mobile, captcha }, { who }) => {
    // The mobile goes first because it can be refused; the nickname then stays as it was.
    if (mobile) changeMobile(who(), text(mobile), captcha)
    who().nickname = text(nickname)
  }),
  'api/login/passwordEdit': contract({ reads: 'password' }, (fields, { who }) => {
    demand(fields, { password: '请输入新密码' })
    who().password = text(fields.password)
    endSessions(who())
  }),
  'api/users/userInvite': contract({ reads: '', gives: 'invite_imageb activity_image' }, () => ({
    invite_imageb: picture('invite', 0),
    activity_image: picture('invite', 1),
  })),
  'api/users/inviteImg': contract({ reads: 'type' }, () => picture('invite', 2)),
  'api/my/get_promotion_list': contract(
    { reads: 'page pageNum is_handle', gives: 'is_promotion data { total data { user_mobile money promotion_handle } }' },
    (fields, { who }) => {
      // The request calls it `is_handle`, while the rows call it `promotion_handle`.
      const rows = matching(invited, { promotion_handle: fields.is_handle }, ['promotion_handle'])
      return {
        is_promotion: 1,
        data: paged(
          rows.filter(({ uid }) => uid === who().id),
          fields,
        ),
      }
    },
  ),
  'api/users/myUserConsumptionList': contract(
    { reads: 'page pageNum', gives: 'total data { id title price createtime }' },
    (fields, { who }) => {
      // Orders without a payment time are unpaid and drop out. `filter` makes a new array, so
      // sorting newest first leaves the stored order alone.
      const paid = orders.rows.filter(({ uid, paytime }) => uid === who().id && paytime).sort((a, b) => b.paytime - a.paytime)
      return paged(
        paid.map(({ id, title, money, paytime }) => ({ id, title: title || null, price: money, createtime: timeText(paytime) })),
        fields,
      )
    },
  ),
}

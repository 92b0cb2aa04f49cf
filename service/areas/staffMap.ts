import { contract } from '../contract'
import { number, type Handlers } from '../endpoint'
import { roads } from '../house/places'
import { picture } from '../pictures'
import { users } from '../users'

/** Colleagues who never log in here, seen last near a road that they look after. */
const others = ['黄嘉欣', '梁家豪', '吴晓彤', null, '何俊杰'].map((nickname, at) => {
  const [lng, lat] = roads[at * 3 + 1]!.position
  return {
    nickname,
    mobile: `1360000010${at}`,
    avatar: at === 3 ? '' : picture('person', at + 60),
    position: at === 4 ? '' : `${lat},${lng}`,
  }
})

/** Where the people of a business line are. */
export const endpoints: Handlers = {
  'api/my/get_position': contract({ reads: 'industry_id', gives: 'position avatar nickname mobile' }, ({ industry_id }, { who }) => {
    const line = number(industry_id)
    if (!who().memberships.some(({ id }) => id === line)) return []
    const staff = users.rows.filter(({ memberships }) => memberships.some(({ id }) => id === line))
    return [...staff.map(({ nickname, mobile, avatar, position = '' }) => ({ nickname, mobile, avatar, position })), ...others]
  }),
}

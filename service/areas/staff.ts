import { Dice } from '../random'
import { number, text, type Caller, type Endpoint, type Fields } from '../endpoint'
import { search } from '../records'
import { users } from '../users'

/** The people of the caller's company, as every line lists them. */
function colleagues({ searchName, search: words, keyword }: Fields, { who }: Caller) {
  who()
  const staff = users.rows.filter(({ memberships }) => memberships.length > 0)
  return search(staff, searchName ?? words ?? keyword, ['nickname', 'mobile'])
    .map(({ id, nickname, avatar }) => ({ user_id: id, nickname, avatar }))
    .reverse()
}
const company: Endpoint = (fields, caller) => {
  const childrenList = colleagues(fields, caller)
  return childrenList.length ? [{ id: 1, name: '禾岚市桥店', childrenList }] : []
}

const sections: Record<string, string> = {
  fang: 'user_num genjin change_price_num daikan is_key vedio image wuxiao mobile chengjiao y_price',
  alient: 'user_num genjin daikan wuxiao mobile',
  hy: 'user_num mobile_num que_num',
  az: 'user_num mobile_num que_num',
  zp1: 'user_num genjin que wuxiao mobile',
  zp2: 'user_num genjin que wuxiao mobile',
  jz1: 'user_num mobile_num yue_num',
  jz2: 'user_num mobile_num yue_num',
  jz3: 'user_num mobile_num yue_num',
  jz4: 'user_num mobile_num yue_num',
  jz6: 'user_num mobile_num yue_num',
}

/** Figures that grow with the number of days, the same for the same person and range. */
function figures({ user_id, start, end }: Fields) {
  const length = (Date.parse(text(end)) - Date.parse(text(start))) / 86_400_000 + 1
  const dice = new Dice(number(user_id) * 37 + 11)
  return Object.fromEntries(
    Object.entries(sections).map(([section, fields]) => [
      section,
      Object.fromEntries(fields.split(' ').map((field) => [field, dice.roll(0, 9) * length * (field === 'y_price' ? 800 : 1)])),
    ]),
  )
}

/** The company: its people, what they did, and where they are. */
export const endpoints: Record<string, Endpoint> = {
  'api/fwfwagent/get_whole_company_fwfw': company,
  'api/zpqz/get_whole_company_zpqz': company,
  'api/jzs/storeList': company,
  'api/az/storeList': company,
  'api/hy/storeList': colleagues,
  'api/Tongj/tongJiZong': (fields, { who }) => who() && figures(fields),
  'api/my/up_position': ({ position }, { who }) => void (who().position = text(position)),
}

import { IndustryId } from '@/api/types'
import { contract } from '../contract'
import { Dice } from '../random'
import { number, text, type Fields, type Handler, type Handlers } from '../endpoint'
import { colleaguesOf, colleagueTree } from '../office'

/** The people of the caller's company in one line; the lines name the search differently. */
const company = (line: IndustryId): Handler =>
  contract(
    { reads: 'searchName search keyword type', gives: 'name childrenList { user_id nickname avatar }' },
    ({ searchName, search, keyword }, { who }) => colleagueTree(colleaguesOf(who(), line), searchName ?? search ?? keyword),
  )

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
export const endpoints: Handlers = {
  'api/fwfwagent/get_whole_company_fwfw': contract(
    { reads: 'keyword', gives: 'name childrenList { user_id nickname avatar }' },
    company(IndustryId.house),
  ),
  'api/zpqz/get_whole_company_zpqz': contract(
    { reads: 'keyword', gives: 'name childrenList { user_id nickname avatar }' },
    company(IndustryId.recruitment),
  ),
  'api/jzs/storeList': company(IndustryId.housekeeping),
  'api/az/storeList': company(IndustryId.install),
  'api/Tongj/tongJiZong': contract({ reads: 'user_id start end' }, (fields, { who }) => who() && figures(fields)),
  'api/my/up_position': contract({ reads: 'position' }, ({ position }, { who }) => void (who().position = text(position))),
}

import { IndustryId } from '@/api/types'
import { contract } from '../contract'
import { Dice } from '../random'
import { number, text, type Fields, type Handler, type Handlers } from '../endpoint'
import { colleaguesOf, colleagueTree } from '../office'

/** The caller's colleagues in one line. The statistics search by `searchName`, the line's own pickers by `searchKey`. */
const company = (line: IndustryId, searchKey = 'keyword'): Handler =>
  contract({ reads: `searchName type ${searchKey}`, gives: 'name childrenList { user_id nickname avatar }' }, (fields, { who }) =>
    colleagueTree(colleaguesOf(who(), line), fields.searchName ?? fields[searchKey]),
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
  'api/fwfwagent/get_whole_company_fwfw': company(IndustryId.house),
  'api/zpqz/get_whole_company_zpqz': company(IndustryId.recruitment),
  'api/jzs/storeList': company(IndustryId.housekeeping, 'search'),
  'api/az/storeList': company(IndustryId.install),
  'api/Tongj/tongJiZong': contract({ reads: 'user_id start end' }, (fields, { who }) => who() && figures(fields)),
  'api/my/up_position': contract({ reads: 'position' }, ({ position }, { who }) => void (who().position = text(position))),
}

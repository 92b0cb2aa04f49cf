import { api, beCurrents } from '@/api/client'
import type { Option } from '@/api/types'
import { once } from '@/components/options'

/** Records keep the names of their choices, so names are the ids here. */
const byName = (names: readonly string[]): Option<string>[] => names.map((name) => ({ id: name, name }))
const named = (names: string) => byName(names.split(','))

export const any = '不限'
const fetched = (ask: () => Promise<Option[]>) =>
  once(async () => byName((await ask()).map(({ name }) => name).filter((name) => name !== any)))
/** The same list with "不限" before it. */
export const orAny = (ask: () => Promise<Option[]>) => async (): Promise<Option[]> => [...byName([any]), ...(await ask())]

export const occupations = fetched(() => api.marriageJob())
export const educations = fetched(() => api.marriageEducation())
export const ageSpans = fetched(() => beCurrents('api/hy/marriageAge'))

export const sexes = named('男,女')
export const maritalStates = named('未婚,丧偶,离异')
export const owned = named('有,无')

/** `EthnicGroupList` */
export const nations = named(
  '汉族,满族,蒙古族,回族,藏族,维吾尔族,苗族,彝族,壮族,布依族,侗族,瑶族,白族,土家族,哈尼族,哈萨克族,傣族,黎族,傈僳族,佤族,畲族,高山族,拉祜族,水族,东乡族,纳西族,景颇族,柯尔克孜族,土族,达斡尔族,仫佬族,羌族,布朗族,撒拉族,毛南族,仡佬族,锡伯族,阿昌族,普米族,朝鲜族,塔吉克族,怒族,乌孜别克族,俄罗斯族,鄂温克族,德昂族,保安族,裕固族,京族,塔塔尔族,独龙族,鄂伦春族,赫哲族,门巴族,珞巴族,基诺族',
)
/** `ConstellationList` */
export const constellations = named('白羊座,金牛座,双子座,巨蟹座,狮子座,处女座,天秤座,天蝎座,射手座,摩羯座,水瓶座,双鱼座')

import { api, beCurrents } from '@/api/client'
import type { Option } from '@/api/types'
import { byName, namesOf } from '@/components/options'

export type Names = () => Promise<Option<string>[]>

export const any = '不限'
export const withAny = (options: readonly Option<string>[]): Option<string>[] => [...byName([any]), ...options]
export const withoutAny =
  (load: Names): Names =>
  async () =>
    (await load()).filter(({ name }) => name !== any)

/** One of them is "不限". */
export const occupations = namesOf(() => api.marriageJob())
export const educations = namesOf(() => api.marriageEducation())
export const ageSpans = namesOf(() => beCurrents('api/hy/marriageAge'))

const named = (names: string) => byName(names.split(','))
export const sexes = named('男,女')
export const maritalStates = named('未婚,丧偶,离异')
export const owned = named('有,无')
export const nations = named(
  '汉族,满族,蒙古族,回族,藏族,维吾尔族,苗族,彝族,壮族,布依族,侗族,瑶族,白族,土家族,哈尼族,哈萨克族,傣族,黎族,傈僳族,佤族,畲族,高山族,拉祜族,水族,东乡族,纳西族,景颇族,柯尔克孜族,土族,达斡尔族,仫佬族,羌族,布朗族,撒拉族,毛南族,仡佬族,锡伯族,阿昌族,普米族,朝鲜族,塔吉克族,怒族,乌孜别克族,俄罗斯族,鄂温克族,德昂族,保安族,裕固族,京族,塔塔尔族,独龙族,鄂伦春族,赫哲族,门巴族,珞巴族,基诺族',
)
export const constellations = named('白羊座,金牛座,双子座,巨蟹座,狮子座,处女座,天秤座,天蝎座,射手座,摩羯座,水瓶座,双鱼座')

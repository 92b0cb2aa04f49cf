import { randomUUID } from 'node:crypto'
import { contract } from '../contract'
import { depositAmounts, depositExplanation } from '../deposits'
import { refuse, text, type Handlers } from '../endpoint'
import { picture } from '../pictures'
import { accessKey, keepFile } from '../server/storage'

const industries = [
  [2, '房屋服务'],
  [1, '招聘求职'],
  [3, '家政服务'],
  [5, '安装维修'],
  [7, '婚姻介绍'],
  [6, '衣食住行'],
  [4, '建材家居'],
] as const

/** The banners of the housekeeping line, by their type. */
const keepingBanners = [9, 10, 11, 15, 16, 17, 18, 19, 20]
const cleaningOffer = '<h3>家务交给专业的人</h3><p>平台核验身份与健康证，先服务后付尾款。首次预约保洁，工具和清洁剂由师傅自带。</p>'

/** Training, locks, moving and recycling have a banner of their own. */
function keepingBanner(type: number) {
  const own = [11, 18, 19, 20].indexOf(type)
  return own < 0 ? { images: picture('banner', 1), content: cleaningOffer } : { images: picture('chores', own), content: '' }
}

/** Settings and texts that every area reads. */
export const endpoints: Handlers = {
  'api/index/oss_config': contract({ reads: '', gives: 'cdnurl accessKeyId accessKeySecret' }, (_, { origin }) => ({
    cdnurl: `${origin}/oss`,
    ...accessKey,
  })),
  'api/common/uploadCopy': async ({ file }, { origin }) => {
    if (!(file instanceof File)) refuse('未上传文件')
    const key = `uploads/${randomUUID()}.png`
    await keepFile(key, file)
    return { fullurl: `${origin}/oss/${key}` }
  },
  'api/index/push_problem': (fields) => void problems.push(fields),
  'api/index/get_industry_copy': contract({ reads: '', gives: 'id name images' }, () =>
    industries.map(([id, name]) => ({ id, name, images: picture('tile', id) })),
  ),
  'api/index/get_banner': contract({ reads: 'type_id', gives: 'images content?' }, ({ type_id }) =>
    keepingBanners.includes(Number(type_id))
      ? [keepingBanner(Number(type_id))]
      : [1, 2, 3].map((number) => ({
          images: picture(
            Number(type_id) <= 5 ? 'jobs' : (({ 6: 'shops', 8: 'notice' } as const)[Number(type_id)] ?? 'banner'),
            Number(type_id) * 10 + number,
          ),
          content: number === 1 && Number(type_id) <= 5 ? careful : '',
        })),
  ),
  'api/index/get_config': contract(
    { reads: 'industry name' },
    ({ industry, name }) => settings[text(industry)] ?? settings[`${industry}/${name}`] ?? { text: texts[`${industry}/${name}`] ?? '' },
  ),
  'api/users/customerDervice': contract({ reads: '' }, () => '400-820-1234'),
}

/** Rich texts by business line and name. */
const chosen = (what: string) => `<p><b>甄选${what}</b></p><p>由平台人工核验资料、实地走访后标注，信息真实、联系畅通。</p>`
const texts: Record<string, string> = {
  'fwfw/wtsm':
    '<p><b>为什么委托房产公司？</b></p><p>由专业经纪人核验房源、拍摄照片、接待看房，您只需等待消息。</p><p><b>如何收费？</b></p><p>委托发布不收取展示费用，成交后按与公司约定的佣金结算。</p>',
  'fwfw/zhenxuan': chosen('房源'),
  'jz/zhenxuan': chosen('家政'),
  'ch/zhenxuan': chosen('商家'),
  'zpqz/zhenxuan': chosen('岗位'),
}

/** The text behind a banner of the recruitment line. */
const careful =
  '<h3>求职防骗提醒 #安心找工作</h3><p>入职前要求缴纳押金、培训费 & 服装费的，一律是骗局。</p><p>遇到可疑招聘？请保留聊天记录，100%投诉必回：<b>400-820-1234</b></p>'

/** What is asked for without a name, each in a form of its own. */
const settings: Record<string, unknown> = {
  config: {
    security_deposit_explain: { value: depositExplanation },
    security_deposit_bjqx: { value: depositAmounts[1] },
    security_deposit_bj: { value: depositAmounts[2] },
    security_deposit_az: { value: depositAmounts[4] },
  },
  /** What a labour job costs to publish. */
  'zpqz/zpxxfb': { id: 21, ps: '劳务信息发布', value: '30' },
  appointment_rule:
    '<p>1. 服务开始前 24 小时以上取消，预约金全额退回。</p><p>2. 服务开始前 24 小时内取消，扣除预约金的 20% 作为上门损失。</p><p>3. 服务人员未按时到达，可在订单中标记违约，预约金全额退回。</p>',
}

/** What clients reported of requests that got no reply. */
export const problems: unknown[] = []

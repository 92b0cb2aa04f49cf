/*
 * Draws the pictures that carry a message or a symbol: banners, notices, tiles, signatures and
 * receipts. Most banners come from one factory, which takes a list of texts and returns a drawing
 * that goes through them by number. Lists hold headline, line, icon and colours side by side, so
 * an entry can be changed without touching the layout. Only the signature and the receipt use the
 * dice; the others depend on the number at most.
 */
import { blend, box, canvas, disc, icon, words, type Drawing } from './svg'

/**
 * The icon is named without its style, because the banner adds "-duotone". The first colour also
 * serves for the words on the button, so it has to be readable on white.
 */
const bannerTexts = [
  ['好工作，离家不远', '名企直招 · 当天反馈', 'briefcase', '#3f7de0', '#74b5f5'],
  ['家务交给专业的人', '保洁 保姆 搬家 维修', 'broom', '#1f9d7a', '#7fd0a6'],
  ['遇见对的人', '实名认证 · 红娘一对一', 'heart', '#e25379', '#f8a2a8'],
  ['安心找房，就在禾岚', '真实房源 · 经纪人实地核验', 'house-line', '#ff7a4d', '#ffb36b'],
] as const

type BannerText = readonly [headline: string, line: string, glyph: string, from: string, to: string]

const banners =
  (texts: readonly BannerText[]): Drawing =>
  (_, number) => {
    // The number wraps around the list: with four texts, 6 gives the third. An empty list would
    // fail here, as there is nothing to take apart.
    const [headline, line, glyph, from, to] = texts[number % texts.length]!
    // Long headlines run under no limit: text isn't wrapped, and the icon starts at x 500. At size
    // 46 from x 48 there is room for about nine full-width characters.
    return canvas(
      750,
      340,
      blend(750, 340, from, to, true) +
        disc(640, 60, 190, '#ffffff1f') +
        disc(560, 330, 120, '#ffffff1a') +
        icon(`${glyph}-duotone`, 500, 80, 210, '#fff', 0.92) +
        words(headline, 48, 150, 46, '#fff', 'font-weight="700"') +
        words(line, 48, 204, 26, '#fff') +
        box(48, 238, 132, 44, '#fff', 22) +
        words('立即查看', 114, 268, 22, from, 'text-anchor="middle" font-weight="600"'),
    )
  }

/** Wide pictures of the home tab and the lines' entry screens. */
export const banner = banners(bannerTexts)

/** Over the directory of local merchants. */
export const market = banners([
  ['街坊好店，就在身边', '美食 饮品 生鲜 服饰', 'storefront', '#f0625d', '#ff9c8f'],
  ['到店享优惠', '参与活动 · 出示记录即可使用', 'ticket', '#ff7a4d', '#ffb36b'],
])

/** Over the housekeeping lists of training, locks, moving and recycling. */
export const chores = banners([
  ['学一技之长', '月嫂 育儿 收纳 护理', 'graduation-cap', '#6a5bd6', '#a89cf2'],
  ['开锁换锁，随叫随到', '持证上门 · 先报价后开锁', 'key', '#d98c12', '#f5c065'],
  ['搬家省心又省力', '明码标价 · 损坏包赔', 'truck', '#3f7de0', '#74b5f5'],
  ['旧物上门回收', '家电 家具 手机电脑', 'recycle', '#2f8f9d', '#7cc9c4'],
])

/** Over the directory of building materials. */
export const materials = banners([
  ['装修选材，一站配齐', '瓷砖 门窗 灯具 全屋定制', 'paint-roller', '#d98c12', '#f5c065'],
  ['把家装成喜欢的样子', '免费量房 · 以旧换新', 'armchair', '#2f8f9d', '#7cc9c4'],
])

/** Over the lists of jobs, people and companies. */
export const jobs = banners([
  ['好工作，就在家门口', '企业直招 · 日结零工', 'briefcase', '#ff7a4d', '#ffb36b'],
  ['好简历，好机会', '公开简历 · 企业主动联系', 'identification-card', '#3f7de0', '#74b5f5'],
  ['招人不用等', '发布职位 · 审核后即可展示', 'buildings', '#2f8f9d', '#7cc9c4'],
])

/** The picture over an employer's own ads. */
export const hiring: Drawing = () =>
  canvas(
    750,
    240,
    blend(750, 240, '#ff7a4d', '#ffb36b', true) +
      disc(660, 50, 150, '#ffffff1f') +
      icon('users-three-duotone', 550, 45, 150, '#fff', 0.92) +
      words('招到合适的人', 40, 112, 44, '#fff', 'font-weight="700"') +
      words('发布职位，查看谁联系了你', 40, 162, 24, '#fff'),
  )

/** Over the shops for transfer. */
export const shops = banners([
  ['好铺转让，接手即营业', '餐饮 零售 美容 教育', 'storefront', '#f0625d', '#ff9c8f'],
  ['有店要转？免费发布', '也可委托房产公司代办', 'handshake', '#ff7a4d', '#ffb36b'],
])

/** The picture over the offices of the service hall. */
export const hall: Drawing = () =>
  canvas(
    750,
    180,
    blend(750, 180, '#3f7de0', '#74b5f5', true) +
      disc(660, 40, 130, '#ffffff1f') +
      icon('bank-duotone', 580, 30, 120, '#fff', 0.92) +
      words('房屋办事，先问清楚', 40, 84, 40, '#fff', 'font-weight="700"') +
      words('过户、缴税、公积金，一个电话找对窗口', 40, 130, 24, '#fff'),
  )

const noticeTexts = [
  ['平台公告：谨防虚假兼职，不交押金', 'shield-check', '#eef4ff', '#2f5fb8'],
  ['新用户发布房源，首月免费展示', 'gift', '#fff1ea', '#c94a22'],
  ['周末集中看房活动开始报名', 'calendar-check', '#eaf7f0', '#1c7a58'],
] as const

export const notice: Drawing = (_, number) => {
  // Three notices take turns, so number 4 shows the second. Ground and ink belong together and are
  // chosen as a pair for contrast.
  const [text, glyph, ground, ink] = noticeTexts[number % noticeTexts.length]!
  return canvas(
    750,
    208,
    box(0, 0, 750, 208, ground) +
      disc(690, 30, 120, '#fff8') +
      icon(`${glyph}-duotone`, 44, 54, 100, ink) +
      words(text, 168, 100, 30, ink, 'font-weight="600"') +
      words('点击了解详情', 168, 144, 22, ink, 'opacity=".75"'),
  )
}

/** The business lines by their id, from 1. */
const tiles = [
  ['briefcase', '#5b8def', '#8fb8ff'],
  ['house-line', '#ff7547', '#ffa77a'],
  ['broom', '#21b08a', '#6fd6b3'],
  ['paint-roller', '#e9a022', '#ffcf70'],
  ['wrench', '#7b74e8', '#aea8ff'],
  ['storefront', '#f0625d', '#ff9c8f'],
  ['heart', '#ec5c90', '#ff9dbf'],
] as const

export const tile: Drawing = (_, number) => {
  // Ids start at 1 and the list at 0. Adding the length before taking off 1 keeps the index from
  // going negative: 1 gives the first entry, 7 the last, and 0 the last as well.
  const [glyph, from, to] = tiles[(number + tiles.length - 1) % tiles.length]!
  // The colours are passed in reverse, so the lighter one is at the top left. The icon, 112 wide
  // with 44 on either side, sits in the middle of the 200.
  return canvas(200, 200, blend(200, 200, to, from, true) + icon(`${glyph}-fill`, 44, 44, 112, '#fff'))
}

/** An icon in the accent colour, without a ground. */
export const sign =
  (glyph: string): Drawing =>
  () =>
    canvas(200, 200, icon(glyph, 0, 0, 200, '#fe552e'))

/** Stands for a record without a picture. */
export const blank: Drawing = () => canvas(400, 300, box(0, 0, 400, 300, '#eef0f3') + icon('image-duotone', 150, 100, 100, '#b4bac3'))

/**
 * The dice only shift the signature sideways. At the full 40 it ends at x 330, well inside the
 * 400.
 */
export const signature: Drawing = (dice) =>
  canvas(400, 260, box(0, 0, 400, 260, '#fff') + icon('signature-bold', 90 + dice.roll(0, 40), 30, 200, '#1f2329'))

/** What a customer gets for the money, photographed for the store. */
export const receipt: Drawing = (dice, number) => {
  const ink = '#3d5a80'
  // One row of the form: the label, the value in a column from x 160, and a rule 7 below the
  // baseline. Rows are 34 apart, which leaves room for the rule between them.
  const line = (label: string, value: string, y: number) =>
    words(label, 76, y, 17, ink) + words(value, 160, y, 17, '#33363b') + box(152, y + 7, 172, 1, ink)
  // The receipt number follows from the picture's number, so 10 gives No.260370. The stamp comes
  // last and is partly transparent, so that the rows remain visible beneath it.
  return canvas(
    400,
    300,
    box(0, 0, 400, 300, '#d9cbb8') +
      box(48, 26, 304, 248, '#fffdf6', 4) +
      words('收款收据', 200, 70, 26, ink, 'text-anchor="middle" font-weight="700" letter-spacing="6"') +
      words(`No.${String(260_000 + number * 37)}`, 324, 96, 13, '#c0392b', 'text-anchor="end"') +
      line('收款事由', dice.pick(['服务费', '中介服务费', '尾款']), 130) +
      line('收款方式', dice.pick(['微信', '支付宝', '现金']), 164) +
      line('经手人', dice.pick(['陈', '周', '何', '刘', '黄']), 198) +
      `<g fill="none" stroke="#d6403f" stroke-width="3" opacity=".75"><circle cx="284" cy="214" r="36"/></g>` +
      words('已收讫', 284, 220, 17, '#d6403f', 'text-anchor="middle" font-weight="700" opacity=".75"'),
  )
}

/**
 * Builds three SVG pictures as text once, when the module loads, and hands them out by number. The
 * steps and the dot pattern are made first, because the drawings embed them. The pattern is a 13
 * by 13 grid with some cells left out by arithmetic, so it is the same each time and encodes
 * nothing. Every picture carries its own gradient, which its shapes reach as url(#a).
 */
const svg = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" font-family="PingFang SC, Noto Sans CJK SC, sans-serif" text-anchor="middle"><defs><linearGradient id="a" x2="1" y2="1"><stop stop-color="#ff8a4c"/><stop offset="1" stop-color="#fe552e"/></linearGradient></defs>${body}</svg>`

/**
 * Circles stand at x 155, 375 and 595, the ends and middle of the dashed line in the second
 * drawing; they come after it there and cover it.
 */
const steps = ['发送邀请卡', '好友注册消费', '奖励到账']
  .map(
    (text, at) =>
      `<circle cx="${155 + at * 220}" cy="262" r="30" fill="#fff1ed"/><text x="${155 + at * 220}" y="274" font-size="32" font-weight="700" fill="#fe552e">${at + 1}</text><text x="${155 + at * 220}" y="330" font-size="26" fill="#6b7078">${text}</text>`,
  )
  .join('')

/** A pattern in the place of the code that leads to the app. */
const code = Array.from({ length: 169 }, (_, at) => ({ x: at % 13, y: Math.floor(at / 13) }))
  .filter(({ x, y }) => (x * 7 + y * 5 + x * y) % 3 !== 1 || (x < 3 && y < 3))
  .map(({ x, y }) => `<rect x="${204 + x * 15}" y="${470 + y * 15}" width="14" height="14"/>`)
  .join('')

/** The pictures of the referral activity: its background, its explanation, and the invitation card. */
const drawings = [
  svg(
    750,
    1500,
    '<rect width="750" height="1500" fill="#fff1ed"/><circle cx="690" cy="90" r="220" fill="#ffe0d6"/><circle cx="40" cy="620" r="160" fill="#ffe7df"/>',
  ),
  svg(
    750,
    460,
    `<rect width="750" height="460" rx="28" fill="#fff"/><text x="375" y="92" font-size="50" font-weight="700" fill="#1f2329">邀请好友，一起得好礼</text><text x="375" y="150" font-size="28" fill="#6b7078">好友每消费一笔，您就多一份奖励</text><path d="M155 262H595" stroke="#ffd3c6" stroke-width="4" stroke-dasharray="8 8"/>${steps}<rect x="215" y="364" width="320" height="72" rx="36" fill="url(#a)"/><text x="375" y="411" font-size="30" font-weight="700" fill="#fff">立即邀请</text>`,
  ),
  svg(
    600,
    800,
    `<rect width="600" height="800" rx="28" fill="url(#a)"/><text x="300" y="130" font-size="52" font-weight="700" fill="#fff">禾岚平台</text><text x="300" y="190" font-size="28" fill="#fff">找房 · 求职 · 家政，一个就够</text><text x="300" y="300" font-size="34" fill="#fff">您的好友邀请您加入</text><rect x="170" y="436" width="262" height="262" rx="20" fill="#fff"/><g fill="#1f2329">${code}</g><text x="300" y="752" font-size="24" fill="#fff">扫码注册，领取新人礼</text>`,
  ),
]
/**
 * Numbers wrap around: 3 gives the background again, as 3 % 3 is 0. The number must be whole and
 * not negative, or no drawing is found.
 */
export const drawInvitation = (number: number): string => drawings[number % drawings.length]!

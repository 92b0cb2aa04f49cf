import { afterEach, expect, test, vi } from 'vitest'
import { shrinkImage } from '@/platform/media'
import { notices } from '@/platform/notices'
import { sendCard } from '@/platform/wechat'
import { defaultImg, wechat } from '@/settings'
import { shareCard, sharePlatform } from './share'
import { snapshotOf } from './upload'

vi.mock('@/platform/media', () => ({ shrinkImage: vi.fn() }))
vi.mock('@/platform/wechat', () => ({ requireWechat: vi.fn(), sendCard: vi.fn(async () => true) }))
afterEach(() => void vi.clearAllMocks())

/** Pictures that load give their own address. */
const loading = (...urls: string[]) =>
  vi.mocked(shrinkImage).mockImplementation(async (url) => {
    if (urls.includes(url)) return url
    throw new Error('offline')
  })

test.each([
  ['/a.png', '/a.png'],
  ['/a.mp4', snapshotOf('/a.mp4')],
  ['/gone.png', defaultImg],
  ['', defaultImg],
])('a record with the medium "%s" is shared with %s', async (imageUrl, sent) => {
  loading('/a.png', snapshotOf('/a.mp4'), defaultImg)
  const path = '/pages/house/secondHand/details?id=1'
  await shareCard({ title: '锦绣花园', imageUrl, path })
  expect(sendCard).toHaveBeenCalledWith(
    expect.objectContaining({ title: '锦绣花园', imageUrl: sent, miniProgram: expect.objectContaining({ path }) }),
    'chat',
  )
})

test("where no picture can be loaded, a record's share fails aloud, and the platform's own card goes out", async () => {
  loading()
  await shareCard({ title: '锦绣花园', imageUrl: '/a.png', path: '/pages/house/secondHand/details?id=1' })
  expect(sendCard).not.toHaveBeenCalled()
  expect(notices.toast).toBe('分享失败')

  await sharePlatform('timeline')
  const miniProgram = { id: wechat.miniProgramId, path: 'pages/home/home', type: 0, webUrl: wechat.webUrl }
  expect(sendCard).toHaveBeenCalledWith(expect.objectContaining({ type: 5, imageUrl: wechat.cardImg, miniProgram }), 'timeline')
  expect(notices.toast).toBe('分享成功')
})

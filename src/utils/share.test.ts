import { expect, test, vi } from 'vitest'
import { shrinkImage } from '@/platform/media'
import { notices } from '@/platform/notices'
import { sendCard } from '@/platform/wechat'
import { wechat } from '@/settings'
import { shareCard, sharePlatform } from './share'

vi.mock('@/platform/media', () => ({ shrinkImage: vi.fn() }))
vi.mock('@/platform/wechat', () => ({ requireWechat: vi.fn(), sendCard: vi.fn(async () => true) }))

test("where no picture can be loaded, a record is not shared, but the platform's own card is", async () => {
  vi.mocked(shrinkImage).mockRejectedValue(new Error('offline'))
  await shareCard({ title: '锦绣花园', imageUrl: '/a.png', path: '/pages/house/secondHand/details?id=1' })
  expect(sendCard).not.toHaveBeenCalled()

  await sharePlatform('timeline')
  const miniProgram = { id: wechat.miniProgramId, path: 'pages/home/home', type: 0, webUrl: wechat.webUrl }
  expect(sendCard).toHaveBeenCalledWith(expect.objectContaining({ type: 5, imageUrl: wechat.cardImg, miniProgram }), 'timeline')
  expect(notices.toast).toBe('分享成功')
})

import { defineComponent, h, nextTick, ref } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { ApiFailure } from '@/api/request'
import { Failure } from '@/platform/failure'
import { chooseImages, chooseVideo } from '@/platform/media'
import { notices } from '@/platform/notices'
import { photosStored } from '@/utils/photos'
import { ossUpload } from '@/utils/upload'
import { place } from '../../test/place'
import Photo from './Photo.vue'
import SignInput from './SignInput.vue'

vi.mock('@/platform/media', () => ({ chooseImages: vi.fn(), chooseVideo: vi.fn(), previewImages: vi.fn() }))
vi.mock('@/utils/upload', async (original) => ({ ...(await original<object>()), ossUpload: vi.fn() }))
// Nothing can be drawn here: the pad gives its picture as soon as it is shown.
vi.mock('./SignPad.vue', () => ({
  __esModule: true,
  default: defineComponent({
    props: { show: Boolean },
    emits: ['signed', 'update:show'],
    render() {
      return (
        this.show &&
        h('button', { class: 'pad', onClick: () => (this.$emit('update:show', false), this.$emit('signed', file('signature'))) })
      )
    },
  }),
}))

const file = (name: string) => new File([name], `${name}.png`, { type: 'image/png' })

/** Uploads end when a test says so, by the name of the file. */
let ends: Record<string, { store: () => void; fail: (cause?: Failure) => void }>
beforeEach(() => {
  ends = {}
  vi.mocked(ossUpload).mockImplementation(
    (sent) =>
      new Promise((resolve, reject) => {
        const name = (sent as File).name.replace('.png', '')
        ends[name] = { store: () => resolve(`/${name}`), fail: (cause = new Failure('上传失败，请检查网络后重试')) => reject(cause) }
      }),
  )
})

test('photos keep the order of choosing whatever arrives first, and a failed one can be sent again', async () => {
  const { screen, value, part, tap, settled } = place(Photo, '/stored', { max: 4 })
  vi.mocked(chooseImages).mockResolvedValue(['a', 'b', 'c'].map(file))
  await tap('.add')
  expect(chooseImages).toHaveBeenCalledWith(true)
  expect(part('.add')).toBeNull()

  ends.c!.store()
  ends.a!.store()
  ends.b!.fail()
  await settled()
  expect(value.value).toBe('/stored,/a,/c')
  expect(notices.toast).toContain('上传失败')
  await expect(photosStored(screen)).rejects.toThrow('上传失败')

  await tap('li:nth-child(3) .tile')
  const saved = photosStored(screen)
  ends.b!.store()
  await saved
  expect(value.value).toBe('/stored,/a,/b,/c')
})

test('a save that meets the end of the session tells of the login, not of the photo', async () => {
  const { screen, tap } = place(Photo, '', { max: 1 })
  vi.mocked(chooseImages).mockResolvedValue([file('a')])
  await tap('.add')
  const saved = photosStored(screen)
  ends.a!.fail(new ApiFailure('expired', '登录已过期'))
  await expect(saved).rejects.toMatchObject({ kind: 'expired' })
})

test('a photo that was taken out ends its upload, and neither comes back nor counts as failed', async () => {
  const { screen, value, tap, settled } = place(Photo, '', { max: 2 })
  vi.mocked(chooseImages).mockResolvedValue(['a', 'b'].map(file))
  await tap('.add')
  await tap('.remove')
  const ended = vi
    .mocked(ossUpload)
    .mock.calls.slice(-2)
    .map(([, sending]) => sending!.signal!.aborted)
  expect(ended).toEqual([true, false])
  await tap('.remove')
  notices.toast = ''
  ends.a!.store()
  ends.b!.fail()
  await settled()
  await photosStored(screen)
  expect([value.value, notices.toast]).toEqual(['', ''])
})

test('a chosen video is stored as one, also where the phone names no type', async () => {
  const { value, tap, settled } = place(Photo, '', { type: 'three' })
  vi.mocked(chooseVideo).mockResolvedValue(new File(['film'], 'VID_20240305'))
  await tap('.add')
  expect(ossUpload).toHaveBeenLastCalledWith(expect.anything(), expect.objectContaining({ extension: '.mp4' }))
  ends.VID_20240305!.store()
  await settled()
  expect(value.value).toBe('/VID_20240305')
})

test('a signature is stored, taken out, and written again', async () => {
  const { screen, value, tap } = place(SignInput)
  const sign = async () => {
    await tap('.empty')
    await vi.waitFor(() => tap('.pad'))
    ends.signature!.store()
    await photosStored(screen)
    await nextTick()
  }
  await sign()
  expect(value.value).toBe('/signature')
  await tap('.remove')
  expect(value.value).toBe('')
  await sign()
  expect(value.value).toBe('/signature')
})

test('a signature that is still on its way is not taken over by another record', async () => {
  const record = ref('')
  const { screen, value, part, tap } = place(SignInput, '', { of: () => [record.value] })
  await tap('.empty')
  await vi.waitFor(() => tap('.pad'))
  record.value = '1' // the first record is chosen after signing
  await nextTick()
  expect(part('.empty')).toBeNull()
  record.value = '2'
  await nextTick()
  ends.signature!.store()
  await photosStored(screen)
  expect(value.value).toBe('')
  expect(part('.empty')).not.toBeNull()
})

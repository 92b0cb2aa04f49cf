import { shallowReactive } from 'vue'
import { ApiFailure, tellRefusal } from '@/api/request'
import { Failure, messageOf } from '@/platform/failure'
import { masked } from '@/platform/notices'
import type { Screen } from '@/platform/screens'
import { backFromLogin } from '@/store/session'
import { isVideo, ossUpload, serviceUpload, type ServiceUpload } from './upload'

/** A picture or video of a form, with the state of its upload. */
export interface PhotoFile {
  key: number
  /** Empty until the upload has finished. */
  url: string
  file?: File
  /** Goes to the service, not to the object storage. */
  toService?: ServiceUpload
  /** Chosen as a video. Not every phone names a file's type. */
  video?: boolean
  /** The URL to show, also during the upload. */
  preview: string
  state: 'sending' | 'stored' | 'failed'
  /** The message of a failed upload. */
  failure: string
  /** Upload progress, from 0 to 1. */
  part: number
  sent: Promise<void>
}

export const isVideoFile = ({ url, file, video }: PhotoFile): boolean => video || isVideo(url) || file?.type.startsWith('video/') === true

let lastKey = 0
/** The unfinished uploads of each screen. */
const unsaved = new WeakMap<Screen, Set<PhotoFile>>()

export const storedPhoto = (url: string): PhotoFile =>
  shallowReactive({ key: ++lastKey, url, preview: url, state: 'stored', failure: '', part: 1, sent: Promise.resolve() })

/** Starts uploading a file; `stored` is called once it has its URL. */
export function sendPhoto(screen: Screen, file: File, stored: () => void, manner?: Pick<PhotoFile, 'toService' | 'video'>): PhotoFile {
  const photo = storedPhoto('')
  Object.assign(photo, { ...manner, file, preview: URL.createObjectURL(file) })
  const all = unsaved.get(screen) ?? new Set()
  unsaved.set(screen, all.add(photo))
  resend(screen, photo, stored)
  return photo
}

function upload(photo: PhotoFile): Promise<string> {
  const progress = (part: number) => (photo.part = part)
  if (photo.toService) return serviceUpload(photo.file!, photo.toService, progress)
  return ossUpload(photo.file!, { extension: isVideoFile(photo) ? '.mp4' : undefined, progress })
}

export function resend(screen: Screen, photo: PhotoFile, stored: () => void): void {
  const sendAfterLogin = async () => {
    if ((await backFromLogin(screen)) && photo.state === 'failed' && unsaved.get(screen)?.has(photo)) resend(screen, photo, stored)
  }
  photo.state = 'sending'
  photo.part = 0
  photo.sent = upload(photo).then(
    (url) => {
      photo.url = url
      photo.state = 'stored'
      if (unsaved.get(screen)?.delete(photo)) stored()
    },
    (cause: unknown) => {
      tellRefusal(cause)
      photo.failure = messageOf(cause)
      photo.state = 'failed'
      if (cause instanceof ApiFailure && cause.kind === 'expired') void sendAfterLogin()
    },
  )
}

/** Forgets a photo that was removed or whose form is gone. */
export function dropPhoto(screen: Screen, photo: PhotoFile): void {
  unsaved.get(screen)?.delete(photo)
  if (photo.file) URL.revokeObjectURL(photo.preview)
}

/** Waits for the screen's running uploads; rejects when one has failed. */
export async function photosStored(screen: Screen): Promise<void> {
  const all = [...(unsaved.get(screen) ?? [])]
  if (all.some(({ state }) => state === 'sending')) await masked('上传中', () => Promise.all(all.map(({ sent }) => sent)))
  if (all.some(({ state }) => state === 'failed')) throw new Failure('有图片或视频上传失败，请重新上传或移除')
}

import { shallowReactive } from 'vue'
import { isExpired, tellRefusal } from '@/api/request'
import { Failure, messageOf } from '@/platform/failure'
import type { Sending } from '@/platform/media'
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
  /** The URL to show, also during the upload. Empty until a photo is compressed: nine whole ones would stop a weak phone. */
  preview: string
  state: 'sending' | 'stored' | 'failed'
  /** The message of a failed upload. */
  failure: string
  /** Upload progress, from 0 to 1. It is 0 while the photo waits or is compressed. */
  part: number
  /** Resolves when the upload has ended, with the cause if it failed. */
  sent: Promise<unknown>
  /** Aborted when the photo is removed. */
  removal?: AbortController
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
  Object.assign(photo, { ...manner, file, removal: new AbortController() })
  const all = unsaved.get(screen) ?? new Set()
  unsaved.set(screen, all.add(photo))
  resend(screen, photo, stored)
  return photo
}

function upload(photo: PhotoFile): Promise<string> {
  const signal = photo.removal?.signal
  const sending: Sending = {
    signal,
    prepared: (file) => {
      if (signal?.aborted || (photo.preview && file === photo.file)) return
      photo.file = file
      photo.preview = URL.createObjectURL(file)
    },
    progress: (part) => (photo.part = part),
  }
  if (photo.toService) return serviceUpload(photo.file!, photo.toService, sending)
  return ossUpload(photo.file!, { extension: isVideoFile(photo) ? '.mp4' : undefined, ...sending })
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
      if (photo.removal?.signal.aborted) return
      tellRefusal(cause)
      photo.failure = messageOf(cause)
      photo.state = 'failed'
      if (isExpired(cause)) void sendAfterLogin()
      return cause
    },
  )
}

/** Forgets a photo that was removed or whose form is gone. */
export function dropPhoto(screen: Screen, photo: PhotoFile): void {
  unsaved.get(screen)?.delete(photo)
  photo.removal?.abort()
  if (photo.file) URL.revokeObjectURL(photo.preview)
}

/** Waits for the screen's running uploads; rejects when one has failed. */
export async function photosStored(screen: Screen): Promise<void> {
  const all = [...(unsaved.get(screen) ?? [])]
  const sending = all.filter(({ state }) => state === 'sending')
  const causes = sending.length ? await masked('上传中', () => Promise.all(sending.map(({ sent }) => sent))) : []
  const expired = causes.find(isExpired)
  if (expired) throw expired // the user is told of the login, after which the photo goes up by itself
  if (all.some(({ state }) => state === 'failed')) throw new Failure('有图片或视频上传失败，请重新上传或移除')
}

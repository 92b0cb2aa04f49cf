import { markRaw, reactive } from 'vue'
import { masks, type Mask } from './masks'
import { essentialPart } from './parts'
import { stillInFront, topScreen, type Screen } from './screens'

/** The look and duration of a toast. */
export interface ToastManner {
  ms?: number
  /** Carries a tick. */
  tick?: boolean
  /** Stands at the foot of the screen, not in its middle. */
  atFoot?: boolean
  /** Touches don't go through while it shows. */
  blocks?: boolean
}
/** Most lines report a success in this way. */
export const ticked: ToastManner = { ms: 2000, tick: true }

/** The state of `Notices.vue`, which is drawn over every screen. */
export const notices = reactive({ toast: '', manner: {} as ToastManner, masks, waits: [] as Mask[], questions: 0 })

let toastTimer: ReturnType<typeof setTimeout> | undefined

/** Shows a toast, for three seconds unless `manner` says otherwise. */
export function show(text: string, manner: ToastManner = {}): void {
  if (!text) return
  clearTimeout(toastTimer)
  Object.assign(notices, { toast: text, manner })
  toastTimer = setTimeout(() => (notices.toast = ''), manner.ms ?? 3000)
}

async function listedWhile<T>(shown: Mask[], title: string | undefined, work: () => Promise<T>, screen?: Screen): Promise<T> {
  if (title === undefined) return work()
  const entry = markRaw({ title, screen })
  shown.push(entry)
  try {
    return await work()
  } finally {
    shown.splice(shown.indexOf(entry), 1)
  }
}

/** For a save or payment: shows a mask that blocks touches and the back key for as long as the work lasts; without a title there is none. */
export const masked = <T>(title: string | undefined, work: () => Promise<T>): Promise<T> => listedWhile(notices.masks, title, work)

/** Like `masked`, for what the screen in front loads: the user can still go back. */
export const maskedLoad = <T>(title: string | undefined, work: () => Promise<T>): Promise<T> =>
  listedWhile(notices.masks, title, work, topScreen.value)

/** Like `maskedLoad`, but touches go through. */
export const indicated = <T>(title: string | undefined, work: () => Promise<T>): Promise<T> =>
  listedWhile(notices.waits, title, work, topScreen.value)

export interface Question {
  title?: string
  message: string
  confirm?: string
  /** False leaves only the confirming button. */
  cancel?: string | false
}

const loadDialog = essentialPart(() => import('./dialog'))

let lastAnswer: Promise<unknown> = Promise.resolve()

/**
 * Shows a confirmation dialog; returns true when the user confirmed. A question waits until the one before it is
 * answered, and isn't asked any more when the user has left its screen by then.
 */
export function ask(question: Question | string): Promise<boolean> {
  const inFront = stillInFront()
  notices.questions++
  const answer = lastAnswer.then(() => showQuestion(question, inFront)).finally(() => notices.questions--)
  lastAnswer = answer.catch(() => undefined)
  return answer
}

async function showQuestion(question: Question | string, wanted: () => boolean): Promise<boolean> {
  const {
    title = '温馨提示',
    message,
    confirm = '确定',
    cancel = '取消',
  }: Question = typeof question === 'string' ? { message: question } : question
  const { showDialog } = await loadDialog()
  if (!wanted()) return false
  return showDialog({
    title,
    message,
    confirmButtonText: confirm,
    cancelButtonText: cancel || undefined,
    showCancelButton: cancel !== false,
  })
}

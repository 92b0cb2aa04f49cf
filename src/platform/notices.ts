import { reactive } from 'vue'
import { loadPart } from './parts'

/** What `Notices.vue` shows over every screen. */
export const notices = reactive({ toast: '', masks: [] as { title: string }[], questions: 0 })

let toastTimer: ReturnType<typeof setTimeout> | undefined

/** Tells the user something without waiting for an answer. */
export function show(text: string, ms = 3000): void {
  if (!text) return
  clearTimeout(toastTimer)
  notices.toast = text
  toastTimer = setTimeout(() => (notices.toast = ''), ms)
}

/** Blocks touches and says what is going on, exactly as long as the work lasts. */
export async function masked<T>(title: string, work: () => Promise<T>): Promise<T> {
  const mask = reactive({ title })
  notices.masks.push(mask)
  try {
    return await work()
  } finally {
    notices.masks.splice(notices.masks.indexOf(mask), 1)
  }
}

interface Question {
  message: string
  confirm?: string
  /** False leaves only the confirming button. */
  cancel?: string | false
}

/** Asks before something final; true when the user agreed. */
export async function ask({ message, confirm = '确定', cancel = '取消' }: Question): Promise<boolean> {
  const { showDialog } = await loadPart(() => import('./dialog'))
  notices.questions++
  return showDialog({
    title: '温馨提示',
    message,
    confirmButtonText: confirm,
    cancelButtonText: cancel || undefined,
    showCancelButton: cancel !== false,
  }).finally(() => notices.questions--)
}

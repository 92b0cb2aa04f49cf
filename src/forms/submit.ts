import { ref } from 'vue'
import { tell } from '@/api/request'
import { ask, masked, show } from '@/platform/notices'
import { useScreen } from '@/platform/screens'
import { photosStored } from '@/utils/photos'

export interface Submission<Reply> {
  /** False when something is missing; the user has been told what. */
  check?: () => boolean
  /** Asked before anything is sent. */
  question?: string
  mask?: string
  send: () => Promise<Reply>
  /** Said once the service has agreed. */
  done?: string
  /** What follows; usually leaves the screen. */
  after?: (reply: Reply) => unknown
  /** The screen stays open and may send again. Otherwise the lock holds until it is left. */
  stays?: boolean
}

/**
 * Sends a form or an action once: locked from the tap until it failed or the screen is gone.
 * A refusal keeps everything as it was.
 */
export function useSubmit() {
  const { screen } = useScreen()
  const busy = ref(false)

  async function submit<Reply>({ check, question, mask = '提交中', send, done, after, stays }: Submission<Reply>): Promise<void> {
    if (busy.value) return
    busy.value = true
    try {
      // Photos first: a form that asks for one is complete only when it is stored.
      await masked(mask, () => photosStored(screen))
      if ((check && !check()) || (question && !(await ask({ message: question })))) return void (busy.value = false)
      const reply = await masked(mask, send)
      screen.unsaved = false
      if (done) show(done)
      await after?.(reply)
      if (stays) busy.value = false
    } catch (cause) {
      busy.value = false
      tell(cause)
    }
  }

  return { busy, submit }
}

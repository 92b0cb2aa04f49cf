import { chooseAction } from '@/platform/actionSheet'
import { topScreen, useScreen } from '@/platform/screens'
import { copy, onCall } from '@/utils/contact'

type Call = (phone: string) => Promise<unknown>

interface SheetManner {
  /** The toast after copying, in place of 复制成功. */
  copied?: string
  /** The sheet is back once the call has been placed. */
  staysAfterCall?: boolean
}

/** Offers to copy or call a number, without showing it. `call` may note the call where it belongs. */
export async function phoneSheet(phone: string, call: Call = (phone) => onCall(phone), manner: SheetManner = {}): Promise<void> {
  const screen = topScreen.value
  const chosen = await chooseAction({ actions: ['复制电话', '拨打电话'] })
  if (chosen === '复制电话') await copy(phone, manner.copied)
  if (chosen !== '拨打电话') return
  await call(phone)
  if (manner.staysAfterCall && topScreen.value === screen) await phoneSheet(phone, call, manner)
}

/** In place of `phoneSheet`, for screens that call at once. */
export const callAtOnce = async (phone: string, call: Call): Promise<void> => void (await call(phone))

/** Asks the service for a number and offers it, if there is one; a second tap meanwhile does nothing. */
export function useContact(
  number: () => Promise<string | undefined>,
  call: Call = onCall,
  offer: typeof callAtOnce = phoneSheet,
): () => Promise<void> {
  const { screen } = useScreen()
  let busy = false
  return async () => {
    if (busy) return
    busy = true
    try {
      const phone = await number()
      if (phone && screen.shown) await offer(phone, call)
    } finally {
      busy = false
    }
  }
}

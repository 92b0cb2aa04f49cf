import { ref } from 'vue'
import { sameId } from '@/components/options'
import type { Offer } from './paidTime'

/** While `is_entrust` is 1, `ready` opens the entrust question and returns false, so that the form is not sent. */
export function useEntrusting(form: { record: Offer; complete: () => boolean }, offered: () => boolean = () => true) {
  const { record } = form
  const entrusted = () => offered() && sameId(record.is_entrust, 1)
  const askingForCompany = ref(false)
  return {
    entrusted,
    askingForCompany,
    ready: () => form.complete() && !(askingForCompany.value = entrusted()),
    withoutCompany: () => void (record.is_entrust = '0'),
  }
}

import { ref } from 'vue'
import { exitApp, system } from './device'
import { phoneMemory } from './local'
import { native } from './package'

const accepted = 'privacy'

/** Set while `PrivacyPrompt.vue` asks. */
export const privacyPrompt = ref<{ answer: (agreed: boolean) => void }>()

/** Shows the privacy prompt on the first start; resolves to true once the user has agreed. The iOS package has none. */
export async function privacyConsent(): Promise<boolean> {
  if (phoneMemory.has(accepted) || (native && system.ios)) return true
  const agreed = await new Promise<boolean>((answer) => (privacyPrompt.value = { answer }))
  if (agreed) phoneMemory.keep(accepted)
  else exitApp()
  privacyPrompt.value = undefined
  return agreed
}

import { nextTick, reactive, ref } from 'vue'
import { expect, test } from 'vitest'
import { endSession, startSession } from '@/store/session'
import { useDraft } from './drafts'

/** Opens the letter of a listing. */
function letter(house_id: number) {
  const record = reactive({ house_id, images: '', results_description: '' })
  const form = { record, names: reactive({}), fill: (stored: object) => Object.assign(record, stored) }
  useDraft({ form, listing: ref({}), client: ref({}) } as unknown as Parameters<typeof useDraft>[0])
  return record
}

test('an unsent letter outlasts many that were only looked at, and a login in between', async () => {
  startSession({ token: 'mine', uid: 7 })
  letter(1).results_description = '满意'
  await nextTick()
  for (let id = 2; id < 50; id++) letter(id)
  await nextTick()
  expect(letter(1).results_description).toBe('满意')

  endSession()
  await nextTick()
  startSession({ token: 'fresh', uid: 7 })
  await nextTick()
  expect(letter(1).results_description).toBe('满意')
})

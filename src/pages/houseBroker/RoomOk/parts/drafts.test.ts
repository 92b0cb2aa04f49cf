import { nextTick, reactive, ref } from 'vue'
import { expect, test } from 'vitest'
import { endSession, startSession } from '@/store/session'
import { useDraft } from './drafts'

/** Opens the letter of a listing. */
function letter(house_id: number) {
  const record = reactive({ house_id, images: '', results_description: '', autograph_images: '' })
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

test('picking another listing brings back the letter that is kept for it', async () => {
  startSession({ token: 'mine', uid: 7 })
  Object.assign(letter(42), { results_description: '满意', autograph_images: '/signed.png' })
  await nextTick()

  const mistaken = letter(41)
  mistaken.results_description = '打错'
  await nextTick()
  mistaken.house_id = 42
  await nextTick()
  expect(mistaken).toMatchObject({ house_id: 42, results_description: '满意', autograph_images: '/signed.png' })
  await nextTick()
  expect([letter(41), letter(42)]).toMatchObject([{ results_description: '打错' }, { results_description: '满意' }])
})

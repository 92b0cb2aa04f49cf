import { nextTick } from 'vue'
import { expect, test } from 'vitest'

test('a refused permission is not explained again until a later request was not refused', async () => {
  document.body.innerHTML = '<div id="app"></div>'
  const { explanation } = await import('./permissions')
  const position = explanation('ACCESS_FINE_LOCATION')
  const isExplained = async () => {
    position.show()
    await nextTick()
    return document.body.textContent.includes('位置权限使用说明')
  }
  expect(await isExplained()).toBe(true)
  position.end(true)
  expect(await isExplained()).toBe(false)
  explanation('WRITE_EXTERNAL_STORAGE').end(false)
  expect(await isExplained()).toBe(true)
})

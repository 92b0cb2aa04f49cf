import { createApp, h, nextTick, ref, shallowReactive, type Component } from 'vue'
import { screenKey, type Screen } from '@/platform/screens'

const settled = () => new Promise((resolve) => setTimeout(resolve))

/** Places a control on a screen, as a form does, without a browser. */
export function place(control: Component, start = '', props = {}) {
  const hooks = { show: new Set(), hide: new Set(), back: new Set(), bottom: new Set(), pull: new Set() }
  const screen = shallowReactive({ hooks }) as unknown as Screen
  const value = ref(start)
  const root = document.createElement('div')
  const app = createApp({
    render: () => h(control, { ...props, modelValue: value.value, 'onUpdate:modelValue': (now: string) => (value.value = now) }),
  })
  app.provide(screenKey, screen).mount(root)

  const part = <E extends HTMLElement>(selector: string) => root.querySelector<E>(selector)
  async function tap(selector: string): Promise<void> {
    part(selector)!.click()
    await settled()
    await nextTick()
  }
  async function type(selector: string, text: string): Promise<void> {
    const input = part<HTMLInputElement>(selector)!
    input.value = text
    input.dispatchEvent(new Event('input'))
    await settled()
    await nextTick()
  }
  return { screen, value, part, tap, type, settled }
}

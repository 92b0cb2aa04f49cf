import { createApp, type Component } from 'vue'
import { topScreen } from './screens'

/**
 * Mounts a component over the screen in front and resolves with the payload of its "done" event, or with undefined on
 * the back key or when the screen is left.
 */
export function overlay<T>(view: Component, props: object): Promise<T | undefined> {
  return new Promise((resolve) => {
    const hooks = topScreen.value?.hooks
    const app = createApp(view, { ...props, onDone: end })
    const host = document.querySelector('#app')!.appendChild(document.createElement('div'))
    const close = () => (end(), true)
    hooks?.back.add(close)
    hooks?.hide.add(close)
    app.mount(host)

    function end(answer?: T): void {
      hooks?.back.delete(close)
      hooks?.hide.delete(close)
      app.unmount()
      host.remove()
      resolve(answer)
    }
  })
}

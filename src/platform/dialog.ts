import { closeDialog, showDialog as show, type DialogOptions } from 'vant/es/dialog'
import 'vant/es/dialog/style/index'
import { nextTick } from 'vue'
import { closeWithScreen } from './screens'

/** Resolves to true when confirmed; the back key cancels. */
export function showDialog(options: DialogOptions): Promise<boolean> {
  return new Promise((resolve) => {
    const stop = closeWithScreen(() => {
      closeDialog()
      answer(false)
    })
    function answer(confirmed: boolean): void {
      stop()
      resolve(confirmed)
    }
    show({ teleport: '#app', closeOnPopstate: false, ...options }).then(
      () => answer(true),
      () => answer(false),
    )
    void nextTick(() => nameDialog([options.title, options.message].filter(Boolean).join('，')))
  })
}

/** The kit names its dialog by an id that nothing has. */
function nameDialog(name: string): void {
  const dialog = document.querySelector('.van-dialog')
  dialog?.removeAttribute('aria-labelledby')
  dialog?.setAttribute('aria-label', name)
}

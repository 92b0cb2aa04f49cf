import { showDialog as show, type DialogOptions } from 'vant/es/dialog'
import 'vant/es/dialog/style/index'

export function showDialog(options: DialogOptions): Promise<boolean> {
  return show({ teleport: '#app', ...options }).then(
    () => true,
    () => false,
  )
}

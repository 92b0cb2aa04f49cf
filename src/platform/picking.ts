import { emit, type AppEvents } from './events'
import { useScreen } from './screens'

/**
 * For a screen that is opened to choose something: tells the choice under the picker's event name,
 * gives it to the screen that opened this one with `pick`, and closes.
 */
export function usePicker<Name extends keyof AppEvents & string>(event: Name) {
  const { screen, leave } = useScreen()
  return (value: AppEvents[Name]): void => {
    emit(event, value)
    screen.answer?.(value)
    leave()
  }
}

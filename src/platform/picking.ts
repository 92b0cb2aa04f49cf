import { emit, type AppEvents } from './events'
import { useScreen } from './screens'

/**
 * For a screen opened with `pick`: returns a function that emits the choice as `event`, hands it to the opener and
 * closes the screen. Openers await `pick`, so most of these events have no listener.
 */
export function usePicker<Name extends keyof AppEvents & string>(event: Name) {
  const { screen, leave } = useScreen()
  return (value: AppEvents[Name]): void => {
    emit(event, value)
    screen.answer?.(value)
    leave()
  }
}

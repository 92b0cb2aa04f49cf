import { onShow, open, type QueryInput } from '@/platform/screens'

/** Opens the forms of a list. What was entered there is in the list when the user is back. */
export function useEntering(reload: () => unknown) {
  let entering = false
  onShow(() => {
    if (entering) reload()
    entering = false
  })
  return (route: string, query?: QueryInput): void => void (entering = open(route, query))
}

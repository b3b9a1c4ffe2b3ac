import { navigationRef } from './RootNavigation'

type Matches = (route: { key: string; params?: object }) => boolean

/** Whether such a screen is in the stack, in front or below others. */
export const isOpen = (matches: Matches) =>
  navigationRef.isReady() && (navigationRef.getRootState()?.routes.some(matches) ?? false)

/** Calls `then` once, at the first move after which no such screen is in the stack, however it was left. */
export function whenClosed(matches: Matches, then: () => void) {
  const stopListening = navigationRef.addListener('state', () => {
    if (isOpen(matches)) return
    stopListening()
    then()
  })
}

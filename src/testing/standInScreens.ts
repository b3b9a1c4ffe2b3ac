import { onTestFinished, vi } from 'vitest'
import { navigationRef } from '@/navigation/RootNavigation'
import { network } from '@/platform/network'

/** Stands in for the app's screens, of which one can be open: some things wait until a form is left, and for a connection. */
export function standInScreens() {
  let routes: { key: string }[] = []
  const moves = new Set<() => void>()
  let goOnline = () => {}
  const spies = [
    vi.spyOn(navigationRef, 'isReady').mockReturnValue(true),
    vi.spyOn(navigationRef, 'getRootState').mockImplementation(() => ({ routes }) as never),
    vi.spyOn(navigationRef, 'addListener').mockImplementation((_, listener) => {
      const move = listener as () => void
      moves.add(move)
      return () => void moves.delete(move)
    }),
    vi.spyOn(network, 'onOnline').mockImplementation((listener) => ((goOnline = listener), () => {})),
  ]
  const open = (key?: string) => {
    routes = key === undefined ? [] : [{ key }]
    moves.forEach((move) => move())
  }
  onTestFinished(() => {
    open()
    spies.forEach((spy) => spy.mockRestore())
  })
  return {
    open,
    leave: () => open(),
    /** Passes once that holds, with a connection that has just come back. */
    whenOnline: (holds: () => void) =>
      vi.waitFor(
        () => {
          goOnline()
          holds()
        },
        { timeout: 5000, interval: 10 },
      ),
  }
}

import { guardLastTap } from '../taps/TapGuard'
import { useRequireLogin } from './useRequireLogin'

interface Options {
  /** Tells screen readers what it saves, where a list has the same button in each row. */
  about?: string
  login?: Parameters<typeof useRequireLogin>[0]
}

/** For a button that saves a thing, whatever it looks like: `<IconButton icon="bookmark" {...button} />`. Guests get the login. */
export function useSaveButton(saved: boolean, setSaved: (on: boolean) => void, { about, login }: Options = {}) {
  const requireLogin = useRequireLogin(login)
  function toggle() {
    // A double tap would leave it as it was.
    guardLastTap()
    setSaved(!saved)
  }
  return {
    filled: saved,
    label: [saved ? 'Remove from saved' : 'Save', about].filter(Boolean).join(': '),
    onPress: () => requireLogin(toggle),
  }
}

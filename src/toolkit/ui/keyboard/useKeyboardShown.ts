import { useSyncExternalStore } from 'react'
import { Keyboard } from 'react-native'

function subscribe(changed: () => void) {
  const events = [Keyboard.addListener('keyboardDidShow', changed), Keyboard.addListener('keyboardDidHide', changed)]
  return () => events.forEach((event) => event.remove())
}

/** Whether the on-screen keyboard is open; always false in browsers. */
export const useKeyboardShown = () => useSyncExternalStore(subscribe, () => Keyboard.isVisible())

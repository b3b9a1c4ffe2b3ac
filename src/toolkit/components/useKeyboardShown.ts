import { useSyncExternalStore } from 'react'
import { Keyboard } from 'react-native'

function subscribe(changed: () => void) {
  const events = [Keyboard.addListener('keyboardDidShow', changed), Keyboard.addListener('keyboardDidHide', changed)]
  return () => events.forEach((event) => event.remove())
}

/** Whether the phone's keyboard covers part of the screen. Browsers never say so. */
export const useKeyboardShown = () => useSyncExternalStore(subscribe, () => Keyboard.isVisible())

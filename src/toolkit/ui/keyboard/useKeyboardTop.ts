import { useEffect, useState } from 'react'
import { Keyboard, Platform, type KeyboardEvent } from 'react-native'

/** iOS tells beforehand, so that the screen moves along. */
const [show, hide] =
  Platform.OS === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const)

/** Where the on-screen keyboard begins, from the top of the window. `Infinity` while it is closed, and in browsers. */
export function useKeyboardTop() {
  const [top, setTop] = useState(() => (Keyboard.isVisible() && Keyboard.metrics()?.screenY) || Infinity)

  useEffect(() => {
    const moveTo = (top: number, event: KeyboardEvent) => {
      Keyboard.scheduleLayoutAnimation(event)
      setTop(top)
    }
    const events = [
      // An iPhone that fades its windows may say 0.
      Keyboard.addListener(show, (event) => moveTo(event.endCoordinates.screenY || Infinity, event)),
      Keyboard.addListener(hide, (event) => moveTo(Infinity, event)),
    ]
    return () => events.forEach((event) => event.remove())
  }, [])

  return top
}

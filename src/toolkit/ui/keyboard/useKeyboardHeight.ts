import { useSyncExternalStore } from 'react'
import { Keyboard, Platform } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { doneBarHeight } from './KeyboardDoneBar'

const isIos = Platform.OS === 'ios'

let told = 0
const watchers = new Set<() => void>()

function tell(height: number) {
  told = height
  watchers.forEach((watcher) => watcher())
}

// iOS tells beforehand, so that nothing is hidden while the keyboard comes.
Keyboard.addListener(isIos ? 'keyboardWillShow' : 'keyboardDidShow', ({ endCoordinates }) =>
  tell(endCoordinates.height),
)
Keyboard.addListener(isIos ? 'keyboardWillHide' : 'keyboardDidHide', () => tell(0))

function watch(watcher: () => void) {
  watchers.add(watcher)
  return () => void watchers.delete(watcher)
}

/**
 * How far an open keyboard and its bar reach above the safe area, which they cover, too. Where it covers only the app that shares
 * Android's screen, that is 0.
 */
export function useKeyboardHeight() {
  const height = useSyncExternalStore(watch, () => told)
  const { bottom } = useSafeAreaInsets()
  // React Native has taken off Android's own buttons.
  const above = isIos ? height - bottom : height
  return above > 0 ? above + doneBarHeight : 0
}

import type { ReactNode } from 'react'
import { KeyboardAvoidingView, Platform, type StyleProp, type ViewStyle } from 'react-native'
import { doneBarHeight } from './KeyboardDoneBar'
import { useKeyboardShown } from './useKeyboardShown'

/** The room that the keyboard and its bar leave free. Taps beside the content reach what lies below. */
export function AboveKeyboard({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) {
  const isShown = useKeyboardShown()
  return (
    <KeyboardAvoidingView
      behavior="padding"
      // Android reports a closed keyboard as high as the system's bars, and that much padding would stay.
      enabled={isShown || Platform.OS !== 'android'}
      keyboardVerticalOffset={doneBarHeight}
      pointerEvents="box-none"
      style={style}
    >
      {children}
    </KeyboardAvoidingView>
  )
}

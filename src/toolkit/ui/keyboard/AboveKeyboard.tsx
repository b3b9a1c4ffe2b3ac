import type { ReactNode } from 'react'
import { KeyboardAvoidingView, type StyleProp, type ViewStyle } from 'react-native'
import { doneBarHeight } from './KeyboardDoneBar'

/** The room that the keyboard and its bar leave free. Taps beside the content reach what lies below. */
export const AboveKeyboard = ({ style, children }: { style: StyleProp<ViewStyle>; children: ReactNode }) => (
  <KeyboardAvoidingView
    behavior="padding"
    keyboardVerticalOffset={doneBarHeight}
    pointerEvents="box-none"
    style={style}
  >
    {children}
  </KeyboardAvoidingView>
)

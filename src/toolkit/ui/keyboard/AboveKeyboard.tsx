import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useKeyboardHeight } from './useKeyboardHeight'

/** Ends where the keyboard and its bar begin. It has to reach the lower edge of the phone while that is open. */
export function AboveKeyboard({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const paddingBottom = useKeyboardHeight()
  return (
    // Taps beside the content reach what lies below.
    <View pointerEvents="box-none" style={[style, paddingBottom > 0 && { paddingBottom }]}>
      {children}
    </View>
  )
}

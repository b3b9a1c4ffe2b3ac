import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useKeyboardHeight } from './useKeyboardHeight'

/**
 * Moves the end of a page up with the keyboard, which then covers the room that it leaves for the phone's own buttons. The
 * page has to reach the lower edge of the phone while the keyboard is open.
 */
export function AboveKeyboard({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const marginBottom = useKeyboardHeight()
  return (
    // Taps beside the content reach what lies below.
    <View pointerEvents="box-none" style={[style, { marginBottom }]}>
      {children}
    </View>
  )
}

import { useRef, useState, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { doneBarHeight } from './KeyboardDoneBar'
import { useKeyboardTop } from './useKeyboardTop'

/** The room that the keyboard and its bar leave free. Taps beside the content reach what lies below. */
export function AboveKeyboard({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const view = useRef<View>(null)
  // In the window, not in the parent: what stands above the screens moves them down.
  const [bottom, setBottom] = useState(0)
  const paddingBottom = bottom - (useKeyboardTop() - doneBarHeight)
  return (
    <View
      ref={view}
      onLayout={() => view.current && setBottom(view.current.getBoundingClientRect().bottom)}
      pointerEvents="box-none"
      style={[style, paddingBottom > 0 && { paddingBottom }]}
    >
      {children}
    </View>
  )
}

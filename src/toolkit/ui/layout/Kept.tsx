import { createContext, use, type ReactNode } from 'react'
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native'

/** False inside any `Kept` that is invisible. */
export const IsVisible = createContext(true)

/** Fills its parent and, while invisible, keeps its state and scroll position. */
export function Kept({ visible, children }: { visible: boolean; children: ReactNode }) {
  const isVisible = use(IsVisible) && visible
  return (
    <View
      aria-hidden={!visible}
      pointerEvents={visible ? 'auto' : 'none'}
      style={[StyleSheet.absoluteFill, !visible && hidden]}
    >
      <IsVisible value={isVisible}>{children}</IsVisible>
    </View>
  )
}

// Stays in the layout: lists would lose their scroll position without it.
const hidden = Platform.select<ViewStyle | { visibility: 'hidden' }>({
  web: { visibility: 'hidden' },
  default: { opacity: 0 },
}) as ViewStyle

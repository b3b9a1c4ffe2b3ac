import type { ReactNode } from 'react'
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native'

/** Fills its parent and, while invisible, keeps its state and scroll position. */
export const Kept = ({ visible, children }: { visible: boolean; children: ReactNode }) => (
  <View
    aria-hidden={!visible}
    pointerEvents={visible ? 'auto' : 'none'}
    style={[StyleSheet.absoluteFill, !visible && hidden]}
  >
    {children}
  </View>
)

// Stays in the layout: lists would lose their scroll position without it.
const hidden = Platform.select<ViewStyle | { visibility: 'hidden' }>({
  web: { visibility: 'hidden' },
  default: { opacity: 0 },
}) as ViewStyle

import type { ReactNode } from 'react'
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native'

/** Fills its parent, and stays as it is, out of sight and reach, while another one is shown there. */
export const Kept = ({ shown, children }: { shown: boolean; children: ReactNode }) => (
  <View
    aria-hidden={!shown}
    pointerEvents={shown ? 'auto' : 'none'}
    style={[StyleSheet.absoluteFill, !shown && hidden]}
  >
    {children}
  </View>
)

// Not removed from the layout: lists would lose their measures and with them their place.
const hidden = Platform.select<ViewStyle | { visibility: 'hidden' }>({
  web: { visibility: 'hidden' },
  default: { opacity: 0 },
}) as ViewStyle

import { createContext, use, useState, type ReactNode } from 'react'
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native'

/** False inside any `Kept` that is invisible. */
export const IsVisible = createContext(true)

interface Props {
  visible: boolean
  /** Draws nothing until it is first shown. */
  startsLate?: boolean
  children: ReactNode
}

/** Fills its parent and, while invisible, keeps its state and scroll position. */
export function Kept({ visible, startsLate, children }: Props) {
  const isVisible = use(IsVisible) && visible
  const [hasStarted, setStarted] = useState(visible || !startsLate)
  if (visible && !hasStarted) setStarted(true)
  return (
    <View
      aria-hidden={!visible}
      pointerEvents={visible ? 'auto' : 'none'}
      style={[StyleSheet.absoluteFill, !visible && hidden]}
    >
      <IsVisible value={isVisible}>{hasStarted && children}</IsVisible>
    </View>
  )
}

/** Stays in the layout: lists would lose their scroll position without it. In the browser, no key reaches it. */
export const hidden = Platform.select<ViewStyle | { visibility: 'hidden' }>({
  web: { visibility: 'hidden' },
  default: { opacity: 0 },
}) as ViewStyle

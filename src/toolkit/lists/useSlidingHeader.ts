import { useRef, useState } from 'react'
import {
  Animated,
  Platform,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/**
 * Moves a `SlidingHeader`, which lies over a list: away when the user scrolls down, and back when they scroll up. The
 * list needs a top padding of `height`.
 */
export function useSlidingHeader(expectedHeight: number) {
  const clock = useSafeAreaInsets().top
  const [height, setHeight] = useState(expectedHeight)
  const [hidden] = useState(() => new Animated.Value(0))
  /** The scroll offset of the visible list. Null until it has been scrolled. */
  const offset = useRef<number | null>(null)
  const hiddenHeight = useRef(0)

  const hide = (points: number) => {
    // A phone draws each value that it gets, also the same again.
    if (points === hiddenHeight.current) return
    hiddenHeight.current = points
    hidden.setValue(points)
  }
  return {
    /** How much of the list it covers. It begins in the phone's clock, and the list below that. */
    height,
    /** Shows the whole header. Call this whenever another list is shown. */
    show: () => {
      offset.current = null
      hide(0)
    },
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { contentOffset, contentSize, layoutMeasurement } = nativeEvent
      // Past both ends, a list on an iPhone springs back.
      const now = Math.max(0, Math.min(contentOffset.y, contentSize.height - layoutMeasurement.height))
      const distance = now - (offset.current ?? now)
      offset.current = now
      hide(Math.min(Math.max(hiddenHeight.current + distance, 0), height, now))
    },
    props: {
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height - clock),
      // The keyboard has entered it. On focus, a half-hidden chip would slide away from under the finger.
      ...(Platform.OS === 'web' && { onKeyUp: () => hide(0) }),
    },
    style: { marginTop: -clock, transform: [{ translateY: Animated.multiply(hidden, -1) }] },
  }
}

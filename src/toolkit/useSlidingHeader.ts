import { useRef, useState } from 'react'
import { Animated, type LayoutChangeEvent, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'

/**
 * A head that lies over a list. It slides away with the list and comes back as soon as one scrolls up, wherever the list
 * stands. The list starts lower by the head's height.
 */
export function useSlidingHeader(expectedHeight: number) {
  const [height, setHeight] = useState(expectedHeight)
  const [hidden] = useState(() => new Animated.Value(0))
  /** Null until the list that shows has said where it stands. */
  const offset = useRef<number | null>(null)
  const part = useRef(0)

  const hide = (points: number) => {
    part.current = points
    hidden.setValue(points)
  }
  return {
    height,
    /** Shows the whole head, also when another list takes the place of the one below. */
    show: () => {
      offset.current = null
      hide(0)
    },
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const now = Math.max(0, nativeEvent.contentOffset.y)
      const distance = now - (offset.current ?? now)
      offset.current = now
      hide(Math.min(Math.max(part.current + distance, 0), height, now))
    },
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height),
    style: {
      position: 'absolute',
      top: 0,
      left: 0,
      right: 0,
      transform: [{ translateY: Animated.multiply(hidden, -1) }],
    } as const,
  }
}

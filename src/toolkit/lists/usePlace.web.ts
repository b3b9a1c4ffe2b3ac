import { useEffect, useRef, useState, type RefObject } from 'react'
import type { DrawnList, Place } from './usePlace'

/** Whoever reads further down keeps their place, whatever comes or grows above it. A list that moves is left alone. */
export function usePlace(list: RefObject<DrawnList | null>): Place {
  const [isHeld, setHeld] = useState(false)
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(rest.current), [])
  return {
    option: isHeld ? held : showNewRows,
    follow({ nativeEvent }) {
      const isFurtherDown = nativeEvent.contentOffset.y > (list.current?.getFirstItemOffset() ?? 0)
      setHeld(false)
      clearTimeout(rest.current)
      rest.current = setTimeout(() => setHeld(isFurtherDown), 200)
    },
    scrollToTop: () => list.current?.scrollToOffset({ offset: 0, animated: true }),
  }
}

const held = {}
/** While all of the first row is in sight, a list that held its place would hide what comes before it. */
const showNewRows = { disabled: true }

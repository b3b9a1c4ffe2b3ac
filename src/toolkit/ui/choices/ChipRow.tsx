import {
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  type ReactNode,
  type Ref,
} from 'react'
import type { LayoutChangeEvent, LayoutRectangle, ScrollViewInstance } from 'react-native'
import { edge } from '@/toolkit/theme/tokens'
import { SidewaysScroll } from '../layout/SidewaysScroll'

const RowOfChips = createContext<((chip: LayoutRectangle) => void) | null>(null)

/** How much of the next chip stays in sight, so that people see that there are more. */
const glimpse = 48

/** Chips in one row that scrolls sideways. The chosen one comes into view. The padding leaves room for their touch areas. */
export function ChipRow({ children, ref }: { children: ReactNode; ref?: Ref<ScrollViewInstance> }) {
  const row = useRef<ScrollViewInstance>(null)
  useImperativeHandle(ref, () => row.current as ScrollViewInstance, [])
  const seen = useRef({ width: 0, offset: 0 })

  /** Moves only as far as it takes. */
  const reveal = ({ x, width }: LayoutRectangle) => {
    const { width: room, offset } = seen.current
    const first = Math.max(0, x - glimpse)
    const last = x + width + glimpse - room
    if (offset > first) row.current?.scrollTo({ x: first })
    else if (room && offset < last) row.current?.scrollTo({ x: last })
  }

  return (
    <SidewaysScroll
      ref={row}
      contentContainerStyle={{ gap: 8, paddingHorizontal: edge, paddingVertical: 2 }}
      style={{ marginVertical: -2 }}
      onLayout={({ nativeEvent }) => void (seen.current.width = nativeEvent.layout.width)}
      onScroll={({ nativeEvent }) => void (seen.current.offset = nativeEvent.contentOffset.x)}
      scrollEventThrottle={16}
    >
      <RowOfChips value={reveal}>{children}</RowOfChips>
    </SidewaysScroll>
  )
}

/** For a chip: gives its `onLayout`. It is shown when it is chosen, also if that was before it was drawn. */
export function useChipRow(isChosen: boolean) {
  const reveal = useContext(RowOfChips)
  const place = useRef<LayoutRectangle>(null)
  const show = useEffectEvent(() => void (isChosen && place.current && reveal?.(place.current)))
  useEffect(() => show(), [isChosen])
  return ({ nativeEvent }: LayoutChangeEvent) => {
    const isNew = !place.current
    place.current = nativeEvent.layout
    if (isNew && isChosen) reveal?.(nativeEvent.layout)
  }
}

import { useEffect, useImperativeHandle, useRef } from 'react'
import { ScrollView, type ScrollViewInstance } from 'react-native'
import type { SidewaysScrollProps } from './SidewaysScroll'

/** Lets a mouse drag the row as a finger does, without pressing what lies under it on release. */
function pullable(row: HTMLElement) {
  let from: { x: number; left: number } | null = null
  let isPulled = false

  const start = (event: PointerEvent) => {
    isPulled = false
    from = event.pointerType === 'mouse' ? { x: event.clientX, left: row.scrollLeft } : null
  }
  const move = (event: PointerEvent) => {
    if (!from) return
    const distance = from.x - event.clientX
    isPulled ||= Math.abs(distance) > 5
    if (isPulled) row.scrollLeft = from.left + distance
  }
  const stop = () => void (from = null)
  const click = (event: MouseEvent) => isPulled && event.stopPropagation()

  const listening = new AbortController()
  const { signal } = listening
  row.addEventListener('pointerdown', start, { signal })
  row.addEventListener('click', click, { signal, capture: true })
  window.addEventListener('pointermove', move, { signal })
  window.addEventListener('pointerup', stop, { signal })
  return () => listening.abort()
}

export function SidewaysScroll({ style, ref, ...props }: SidewaysScrollProps) {
  const scroller = useRef<ScrollViewInstance>(null)
  useImperativeHandle(ref, () => scroller.current as ScrollViewInstance, [])
  useEffect(() => pullable(scroller.current?.getScrollableNode() as unknown as HTMLElement), [])
  return (
    <ScrollView
      ref={scroller}
      horizontal
      showsHorizontalScrollIndicator={false}
      {...props}
      style={[{ flexGrow: 0 }, style]}
    />
  )
}

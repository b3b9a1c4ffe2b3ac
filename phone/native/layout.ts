import type { View } from './View'

/** Place and size within the view around it, without transforms. */
export function boxOf({ element, parent }: View) {
  const { offsetLeft, offsetTop, offsetWidth, offsetHeight } = element
  const { clientLeft = 0, clientTop = 0 } = parent?.element ?? {}
  return { x: offsetLeft + clientLeft, y: offsetTop + clientTop, width: offsetWidth, height: offsetHeight }
}

/** The place within a view further out, as if nothing had scrolled or moved. */
export function placeWithin(view: View, outer: View) {
  const { width, height } = boxOf(view)
  const place = { x: 0, y: 0, width, height }
  for (let around: View | null = view; around !== outer; around = around.parent) {
    if (!around) return null
    const { x, y } = boxOf(around)
    place.x += x
    place.y += y
  }
  return place
}

const listening = new Map<View, string>()

/** Some views change their size without React, such as a field that grows with its text. */
const sizes = new ResizeObserver(() => tellLayouts())

export function listenToLayout(view: View, isListening: boolean) {
  if (isListening === listening.has(view)) return
  if (isListening) {
    listening.set(view, '')
    sizes.observe(view.element)
  } else {
    listening.delete(view)
    sizes.unobserve(view.element)
  }
}

let isDue = false

/** Tells each view that asks for it where it stands now. */
export function tellLayouts() {
  if (isDue) return
  isDue = true
  queueMicrotask(() => {
    isDue = false
    const changed: [View, object][] = []
    for (const [view, before] of listening) {
      if (!view.element.isConnected || !view.element.getClientRects().length) continue
      const layout = boxOf(view)
      const now = JSON.stringify(layout)
      if (now === before) continue
      listening.set(view, now)
      changed.push([view, layout])
    }
    for (const [view, layout] of changed) view.emit('topLayout', { layout })
  })
}

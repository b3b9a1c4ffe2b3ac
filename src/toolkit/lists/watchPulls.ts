interface Listeners {
  onMove: (distance: number) => void
  /** The distance is 0 if the pull was cancelled. */
  onEnd: (distance: number) => void
}

interface Point {
  clientX: number
  clientY: number
}

/** After 10 points, a move shows its direction and is no longer a tap. */
const isDrag = (from: Point, to: Point) => Math.hypot(to.clientX - from.clientX, to.clientY - from.clientY) >= 10

/** Whether a move down from here can't mean anything else: nothing to scroll back, no text to edit. */
function canPullFrom(target: Element, area: HTMLElement) {
  if (target.closest('input, textarea, [contenteditable], [role=slider]')) return false
  for (let part: Element | null = target; part && part !== area; part = part.parentElement) {
    if (part.scrollTop >= 1) return false
  }
  return true
}

/**
 * Reports pulls down from the top of what scrolls in a browser's `area`. Listens to touches, because browsers cancel
 * pointer events as soon as a finger might scroll, and only passively, so that scrolling never waits for it.
 */
export function watchPulls(area: HTMLElement, { onMove, onEnd }: Listeners): () => void {
  const watching = new AbortController()
  let gesture = new AbortController()
  /** Null unless a pull is under way. */
  let distance: number | null = null
  let canPull = false
  let wasDragged = false

  function end(pulled: number | null) {
    gesture.abort()
    if (distance !== null) onEnd(pulled ?? 0)
    distance = null
  }

  function follow(from: Point, to: Point) {
    const down = to.clientY - from.clientY
    if (distance === null) {
      if (!isDrag(from, to)) return
      wasDragged = true
      if (!canPull || down <= Math.abs(to.clientX - from.clientX)) return end(0)
    }
    distance = Math.max(0, down)
    getSelection()?.removeAllRanges()
    onMove(distance)
  }

  /** Ends any earlier gesture. Returns the options for the listeners of the new one. */
  function begin({ target }: Event) {
    end(0)
    wasDragged = false
    canPull = canPullFrom(target as Element, area)
    gesture = new AbortController()
    return { signal: gesture.signal, passive: true }
  }

  function onTouch(start: TouchEvent) {
    const options = begin(start)
    const [from, secondFinger] = Array.from(start.touches)
    if (!from || secondFinger) return
    // Touches stay with their target, even if it leaves the page.
    const target = start.target as HTMLElement
    target.addEventListener('touchmove', ({ touches }) => follow(from, touches[0] ?? from), options)
    target.addEventListener('touchend', () => end(distance), options)
    target.addEventListener('touchcancel', () => end(0), options)
  }

  function onMouse(start: MouseEvent) {
    const options = begin(start)
    if (start.button !== 0) return
    window.addEventListener('mousemove', (event) => follow(start, event), options)
    window.addEventListener('mouseup', () => end(distance), options)
    if (canPull) area.addEventListener('dragstart', (event) => event.preventDefault(), { signal: options.signal })
  }

  /** Letting go of the mouse after a drag in any direction presses nothing. A click from the keyboard has no `detail`. */
  const onClick = (event: MouseEvent) => wasDragged && event.detail > 0 && event.stopPropagation()

  const { signal } = watching
  area.addEventListener('touchstart', onTouch, { signal, passive: true })
  area.addEventListener('mousedown', onMouse, { signal })
  area.addEventListener('click', onClick, { signal, capture: true })
  return () => {
    watching.abort()
    gesture.abort()
  }
}

interface Listeners {
  onMove: (distance: number) => void
  /** The distance is 0 if the pull was cancelled. */
  onEnd: (distance: number) => void
}

interface Point {
  clientX: number
  clientY: number
}

/** After so many points, a move shows its direction and is no longer a tap. */
const slop = 10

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
  let wasPulled = false

  function end(pulled: number | null) {
    gesture.abort()
    if (distance !== null) onEnd(pulled ?? 0)
    distance = null
  }

  function follow(from: Point, { clientX, clientY }: Point) {
    const down = clientY - from.clientY
    if (distance === null) {
      const across = Math.abs(clientX - from.clientX)
      if (Math.hypot(down, across) < slop) return
      if (down <= across) return end(0)
    }
    wasPulled = true
    distance = Math.max(0, down)
    getSelection()?.removeAllRanges()
    onMove(distance)
  }

  /** Ends any earlier gesture. Returns the options for the listeners of the new one, if it can be a pull. */
  function begin({ target }: Event) {
    end(0)
    wasPulled = false
    gesture = new AbortController()
    return canPullFrom(target as Element, area) && { signal: gesture.signal, passive: true }
  }

  function onTouch(start: TouchEvent) {
    const options = begin(start)
    const [from, secondFinger] = Array.from(start.touches)
    if (!options || !from || secondFinger) return
    // Touches stay with their target, even if it leaves the page.
    const target = start.target as HTMLElement
    target.addEventListener('touchmove', ({ touches }) => follow(from, touches[0] ?? from), options)
    target.addEventListener('touchend', () => end(distance), options)
    target.addEventListener('touchcancel', () => end(0), options)
  }

  function onMouse(start: MouseEvent) {
    const options = begin(start)
    if (!options || start.button !== 0) return
    window.addEventListener('mousemove', (event) => follow(start, event), options)
    window.addEventListener('mouseup', () => end(distance), options)
    area.addEventListener('dragstart', (event) => event.preventDefault(), { signal: options.signal })
  }

  /** Letting go of the mouse doesn't press what it has pulled. A click from the keyboard has no `detail`. */
  const onClick = (event: MouseEvent) => wasPulled && event.detail > 0 && event.stopPropagation()

  const { signal } = watching
  area.addEventListener('touchstart', onTouch, { signal, passive: true })
  area.addEventListener('mousedown', onMouse, { signal })
  area.addEventListener('click', onClick, { signal, capture: true })
  return () => {
    watching.abort()
    gesture.abort()
  }
}

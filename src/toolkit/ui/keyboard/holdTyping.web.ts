/** Keys that would activate or close what lies below. */
const pressing = new Set(['Enter', ' ', 'Escape'])

function holdKey(event: KeyboardEvent) {
  if (!pressing.has(event.key)) return
  event.preventDefault()
  event.stopPropagation()
}

/** Whoever presses a button leaves the field for it, so letters go nowhere. */
export function holdTyping() {
  const held = new AbortController()
  const options = { capture: true, signal: held.signal }
  window.addEventListener('keydown', holdKey, options)
  window.addEventListener('keyup', holdKey, options)
  return () => held.abort()
}

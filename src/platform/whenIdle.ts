/** A busy app still gets to the work after so many milliseconds. */
const timeout = 1000

/** Puts off work that nobody is waiting for, until the screen has been drawn. Returns a way to call it off. */
export function whenIdle(work: () => void): () => void {
  // Safari doesn't tell when it is idle.
  if (typeof requestIdleCallback === 'undefined') {
    const timer = setTimeout(work, 100)
    return () => clearTimeout(timer)
  }
  const request = requestIdleCallback(work, { timeout })
  return () => cancelIdleCallback(request)
}

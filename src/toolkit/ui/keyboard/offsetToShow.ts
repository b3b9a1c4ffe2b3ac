/** Distances from the top of the window. */
interface Span {
  top: number
  bottom: number
}

interface Surroundings {
  page: Span
  contentTop: number
  /** Absent while the keyboard is closed. */
  keyboardTop?: number
}

/** What stays free around a field that is brought into view. The toast that tells its error stands below. */
export const fieldRoom = { above: 24, below: 140 }

/** The offset to which a page scrolls to show a field; `undefined` if it is in plain view already. */
export function offsetToShow(field: Span, { page, contentTop, keyboardTop = Infinity }: Surroundings) {
  const isShown = field.top >= page.top && field.bottom + fieldRoom.below <= Math.min(page.bottom, keyboardTop)
  return isShown ? undefined : Math.max(0, field.top - contentTop - fieldRoom.above)
}

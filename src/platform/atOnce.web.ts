import { flushSync } from 'react-dom'

/**
 * Draws a change of state with all that follows from it. Otherwise, a busy browser ends a modal's effects later, which takes the
 * focus from the field that was touched meanwhile. An animation without a length ends while React still draws.
 */
export const atOnce = (change: () => void) => queueMicrotask(() => flushSync(change))

/** A tap counts as the second half of a double tap within this many milliseconds, and points to each side. */
export const doubleTap = { time: 400, reach: 32 }

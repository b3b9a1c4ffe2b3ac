/** Only browsers need it. */
export const atOnce = (change: () => void) => change()

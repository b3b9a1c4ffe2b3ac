export const doneBarHeight = 0

/** Browsers don't allow a bar above the keyboard. */
export const KeyboardDoneBar = () => null

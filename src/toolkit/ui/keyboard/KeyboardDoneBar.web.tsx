/** Browsers don't allow a bar above the keyboard. */
export const KEYBOARD_DONE = undefined

export const KeyboardDoneBar = () => null

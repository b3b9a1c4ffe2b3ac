/** Browsers bring no keyboard that a bar could be put on. */
export const KEYBOARD_DONE = undefined

export const KeyboardDoneBar = () => null

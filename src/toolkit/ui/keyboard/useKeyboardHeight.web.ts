/** Browsers make room for their keyboard by themselves. */
export const useKeyboardHeight = () => 0

import { useKeyboardHeight } from './useKeyboardHeight'

/** Whether the on-screen keyboard is open; always false in browsers. */
export const useKeyboardShown = () => useKeyboardHeight() > 0

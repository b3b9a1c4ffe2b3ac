import { Platform } from 'react-native'

/** For what is pressed while somebody writes: the focus stays in the field, and so does the keyboard on the screen. */
export const keepsFocus = Platform.OS === 'web' && { onMouseDown: (event: MouseEvent) => event.preventDefault() }

import { Keyboard, Platform } from 'react-native'

/**
 * Gives a text field the focus and the keyboard. Android leaves the focus where it is when people close the keyboard, and React
 * Native does nothing for a field that has it.
 */
export function callKeyboard(field: { focus: () => void; blur: () => void } | null | undefined) {
  if (Platform.OS === 'android' && !Keyboard.isVisible()) field?.blur()
  field?.focus()
}

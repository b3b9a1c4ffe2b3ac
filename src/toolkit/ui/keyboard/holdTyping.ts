import { Keyboard } from 'react-native'
import { KeyboardController } from 'react-native-keyboard-controller'

/** Ends the writing in a form that is being sent, which a press on its button doesn't: what is added now would go with it. */
export function holdTyping(): (() => void) | undefined {
  Keyboard.dismiss()
  // React Native doesn't know of the editor's field.
  void KeyboardController.dismiss()
  return undefined
}

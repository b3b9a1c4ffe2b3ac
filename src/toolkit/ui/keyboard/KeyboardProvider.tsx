/** Wraps the app; `KeyboardPage` needs it. */
export { KeyboardProvider } from 'react-native-keyboard-controller'

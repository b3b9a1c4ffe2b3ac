/** Stands around the whole app: pages with fields learn from it where the keyboard is. */
export { KeyboardProvider } from 'react-native-keyboard-controller'

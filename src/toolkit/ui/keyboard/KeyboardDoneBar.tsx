import { Platform } from 'react-native'
import { KeyboardToolbar } from 'react-native-keyboard-controller'

const hasBar = Platform.OS === 'ios'

/** What the bar adds to the keyboard's height: 42 points, and from iOS 26 on it floats 11 above the keys. */
export const doneBarHeight = hasBar ? (parseInt(String(Platform.Version)) >= 26 ? 53 : 42) : 0

/**
 * The bar above the iOS keyboard whose button closes it, which number pads and multiline fields need. It follows the
 * keyboard, whichever field has opened it; React Native's own accessory view binds only to a field that is there first.
 */
export const KeyboardDoneBar = () =>
  hasBar && (
    <KeyboardToolbar>
      <KeyboardToolbar.Done />
    </KeyboardToolbar>
  )

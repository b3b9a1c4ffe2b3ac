import { Button, InputAccessoryView, Keyboard, Platform, StyleSheet, View } from 'react-native'
import { colors } from '@/toolkit/theme/tokens'

/** The `inputAccessoryViewID` of text fields that show the bar. */
export const KEYBOARD_DONE = 'KeyboardDone'

/** The bar above the iOS keyboard whose button closes it, which multiline fields need. */
export function KeyboardDoneBar() {
  if (Platform.OS !== 'ios') return null
  return (
    <InputAccessoryView nativeID={KEYBOARD_DONE}>
      <View style={styles.bar}>
        <Button title="Done" onPress={() => Keyboard.dismiss()} />
      </View>
    </InputAccessoryView>
  )
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'flex-end',
    paddingHorizontal: 8,
    backgroundColor: colors.page,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.border,
  },
})

import { Button, InputAccessoryView, Keyboard, Platform, StyleSheet, View } from 'react-native'
import { colors } from '../theme'

/** A text field shows the bar by naming this as its `inputAccessoryViewID`. */
export const KEYBOARD_DONE = 'KeyboardDone'

/** The bar above an iPhone's keyboard that puts it away, also from fields of many lines. */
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

import { View } from 'react-native'
import { useKeyboardHeight } from '../keyboard/useKeyboardHeight'
import { BottomBar } from '../layout/BottomBar'
import { AppButton, type AppButtonProps } from './AppButton'

interface Props extends Pick<AppButtonProps, 'label' | 'busy' | 'disabled' | 'onPress'> {
  /** Red takes something away, so that nobody presses it as the usual next step. White only leads back. */
  kind?: 'foot' | 'destructive' | 'secondary'
  /** Keeps the bar in sight while the keyboard is open. */
  staysWithKeyboard?: boolean
}

/** The foot of a form: one button across the screen. An open keyboard covers it. */
export function FormBar({ staysWithKeyboard, kind = 'foot', ...button }: Props) {
  const keyboardHeight = useKeyboardHeight()
  const bar = (
    <BottomBar>
      <AppButton fill kind={kind} {...button} />
    </BottomBar>
  )
  // The page keeps its height, since it makes room for the keyboard itself.
  return staysWithKeyboard ? <View style={{ transform: [{ translateY: -keyboardHeight }] }}>{bar}</View> : bar
}

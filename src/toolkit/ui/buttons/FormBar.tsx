import { useKeyboardShown } from '../keyboard/useKeyboardShown'
import { BottomBar } from '../layout/BottomBar'
import { AppButton, type AppButtonProps } from './AppButton'

interface Props extends Pick<AppButtonProps, 'label' | 'busy' | 'disabled' | 'onPress'> {
  /** Keeps the bar in sight while the keyboard is open. */
  staysWithKeyboard?: boolean
  /** It takes something away: red, so that nobody presses it as the usual next step. */
  destructive?: boolean
}

/** The foot of a form: one button across the screen. It hides while the keyboard is open. */
export function FormBar({ staysWithKeyboard, destructive, ...button }: Props) {
  const isKeyboardShown = useKeyboardShown()
  if (isKeyboardShown && !staysWithKeyboard) return null
  return (
    <BottomBar>
      <AppButton fill kind={destructive ? 'destructive' : 'foot'} {...button} />
    </BottomBar>
  )
}

import { BottomBar } from '../layout/BottomBar'
import { AppButton, type AppButtonProps } from './AppButton'

interface Props extends Pick<AppButtonProps, 'label' | 'busy' | 'disabled' | 'onPress'> {
  /** Red takes something away, so that nobody presses it as the usual next step. White only leads back. */
  kind?: 'foot' | 'destructive' | 'secondary'
}

/** The foot of a form: one button across the screen. */
export const FormBar = ({ kind = 'foot', ...button }: Props) => (
  <BottomBar>
    <AppButton fill kind={kind} {...button} />
  </BottomBar>
)

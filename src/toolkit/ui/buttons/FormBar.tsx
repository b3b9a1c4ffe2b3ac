import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { colors } from '@/toolkit/theme/tokens'
import { useKeyboardShown } from '../keyboard/useKeyboardShown'
import { Row } from '../layout/Box'
import { Spinner } from '../states/Spinner'
import { Text } from '../text/Text'
import type { AppButtonProps } from './AppButton'
import { Touch } from './Touch'

interface Props extends Pick<AppButtonProps, 'label' | 'busy' | 'disabled' | 'onPress'> {
  /** Keeps the bar in sight while the keyboard is open. */
  staysWithKeyboard?: boolean
  /** It takes something away: red on white, so that nobody presses it as the usual next step. */
  destructive?: boolean
}

/** The full-width button at the bottom of a form. It hides while the keyboard is open. */
export function FormBar({ label, busy, disabled, onPress, staysWithKeyboard, destructive }: Props) {
  const { bottom } = useSafeAreaInsets()
  const isKeyboardShown = useKeyboardShown()
  if (isKeyboardShown && !staysWithKeyboard) return null

  const look = destructive
    ? { backgroundColor: colors.surface, borderTopWidth: 1, borderColor: colors.hairline }
    : { backgroundColor: colors.action }
  const ink = destructive ? 'error' : 'white'
  return (
    <Touch
      label={label}
      onPress={onPress}
      disabled={disabled || busy}
      aria-busy={busy}
      style={[{ paddingBottom: bottom }, look, disabled && { opacity: 0.75 }]}
    >
      <Row justify="center" padX={16} style={{ height: 56 }}>
        {busy ? (
          <Spinner color={ink} />
        ) : (
          <Text variant="heading" color={ink} lines={1}>
            {label}
          </Text>
        )}
      </Row>
    </Touch>
  )
}

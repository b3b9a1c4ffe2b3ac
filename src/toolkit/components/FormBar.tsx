import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { colors } from '../theme'
import { Row } from './Box'
import { Spinner } from './Spinner'
import { Text } from './Text'
import { Touch } from './Touch'
import { useKeyboardShown } from './useKeyboardShown'

interface Props {
  title: string
  onPress?: () => void
  busy?: boolean
  disabled?: boolean
  destructive?: boolean
  /** Stays while the keyboard shows, where the form is short. */
  staysWithKeyboard?: boolean
}

/** The button at the foot of a form, from edge to edge. */
export function FormBar({ title, onPress, busy, disabled, destructive, staysWithKeyboard }: Props) {
  const { bottom } = useSafeAreaInsets()
  const isKeyboardShown = useKeyboardShown()
  if (isKeyboardShown && !staysWithKeyboard) return null

  const color = destructive ? 'error' : 'white'
  return (
    <Touch
      label={title}
      onPress={onPress}
      disabled={disabled || busy}
      aria-busy={busy}
      style={[
        { paddingBottom: bottom, backgroundColor: destructive ? colors.surface : colors.action },
        destructive && { borderTopWidth: 1, borderColor: colors.hairline },
        disabled && { opacity: 0.75 },
      ]}
    >
      <Row justify="center" padX={16} style={{ height: 56 }}>
        {busy ? (
          <Spinner color={color} />
        ) : (
          <Text variant="heading" color={color} lines={1}>
            {title}
          </Text>
        )}
      </Row>
    </Touch>
  )
}

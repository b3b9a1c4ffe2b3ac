import type { ReactElement } from 'react'
import { StyleSheet } from 'react-native'
import type { IconName } from '../icons'
import { colors, radii, type Color, type TextVariant } from '../theme'
import { Row } from './Box'
import { Icon } from './Icon'
import { Spinner } from './Spinner'
import { Text } from './Text'
import { Touch } from './Touch'

interface Look {
  label: Color
  ground?: Color
  border?: Color
  text?: TextVariant
  height?: number
  padX?: number
}

const looks = {
  primary: { label: 'white', ground: 'action' },
  /** A white label beside the blue button. */
  dark: { label: 'white', ground: 'text' },
  secondary: { label: 'text', ground: 'surface', border: 'text' },
  destructive: { label: 'error', ground: 'surface', border: 'error' },
  text: { label: 'action', text: 'title', padX: 8 },
  small: { label: 'white', ground: 'action', text: 'label', height: 28, padX: 14 },
  smallOutline: { label: 'secondary', ground: 'surface', border: 'border', text: 'label', height: 28, padX: 14 },
} satisfies Record<string, Look>

export interface AppButtonProps {
  title: string
  kind?: keyof typeof looks
  /** A line icon by its name, or a picture of its own. */
  icon?: IconName | ReactElement
  /** A ring takes the label's place, and presses do nothing. */
  busy?: boolean
  disabled?: boolean
  onPress?: () => void
  /** Takes the free width of its row. */
  fill?: boolean
}

export function AppButton({ title, kind = 'primary', icon, busy, disabled, onPress, fill }: AppButtonProps) {
  const { label, ground, border, text = 'heading', height = 40, padX = 24 }: Look = looks[kind]
  return (
    <Touch
      label={title}
      onPress={onPress}
      disabled={disabled || busy}
      aria-busy={busy}
      hitSlop={(44 - height) / 2}
      style={[
        {
          height,
          paddingHorizontal: padX,
          justifyContent: 'center',
          borderRadius: radii.full,
          backgroundColor: ground && colors[ground],
          borderWidth: border && 1,
          borderColor: border && colors[border],
        },
        fill && { flex: 1, paddingHorizontal: 8 },
        disabled && { opacity: 0.4 },
      ]}
    >
      <Row gap={height < 40 ? 4 : 8} justify="center" style={busy && { opacity: 0 }}>
        {typeof icon === 'string' ? <Icon name={icon} size={height / 2} color={colors[label]} /> : icon}
        <Text variant={text} weight="semiBold" color={label} lines={1} style={{ flexShrink: 1 }}>
          {title}
        </Text>
      </Row>
      {busy && (
        <Row justify="center" style={StyleSheet.absoluteFill}>
          <Spinner color={label} />
        </Row>
      )}
    </Touch>
  )
}

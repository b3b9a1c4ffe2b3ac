import type { ReactElement } from 'react'
import { StyleSheet } from 'react-native'
import type { IconName } from '@/toolkit/theme/icons'
import { colors, radii, type Color, type Radius, type TextVariant } from '@/toolkit/theme/tokens'
import { Row } from '../layout/Box'
import { useIsCovered } from '../overlays/LoaderHost'
import { Spinner } from '../states/Spinner'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { Touch } from './Touch'

interface Look {
  ink: Color
  ground?: Color
  border?: Color
  text?: TextVariant
  height?: number
  padX?: number
  radius?: Radius
  /** Opacity while it is disabled. */
  faded?: number
}

const looks = {
  primary: { ink: 'white', ground: 'action' },
  /** The way on at the foot of a form, which stays easy to read while it waits. */
  foot: { ink: 'white', ground: 'action', faded: 0.75 },
  /** A white label beside the blue button. */
  dark: { ink: 'white', ground: 'text' },
  /** Says yes, beside a destructive no. */
  good: { ink: 'white', ground: 'good' },
  secondary: { ink: 'text', ground: 'surface', border: 'text' },
  /** Leads to a part of a form, beside its field. */
  outline: { ink: 'text', ground: 'surface', border: 'border', text: 'title' },
  destructive: { ink: 'error', ground: 'surface', border: 'error' },
  text: { ink: 'action', text: 'title', padX: 8 },
  small: { ink: 'white', ground: 'action', text: 'label', height: 28, padX: 14 },
  /** The step that the header of a form offers. */
  header: { ink: 'white', ground: 'action', text: 'note', height: 33, radius: 'field' },
  smallOutline: { ink: 'secondary', ground: 'surface', border: 'border', text: 'label', height: 28, padX: 14 },
} satisfies Record<string, Look>

export interface AppButtonProps {
  label: string
  /** Tells screen readers what it acts on, where a list has the same button in each row. */
  about?: string
  kind?: keyof typeof looks
  /** A line icon by its name, or a picture of its own. */
  icon?: IconName | ReactElement
  /** Shows a spinner in place of the label and ignores presses. */
  busy?: boolean
  disabled?: boolean
  onPress?: () => void
  /** Takes the free width of its row. */
  fill?: boolean
}

export function AppButton({ label, about, kind = 'primary', icon, busy, disabled, onPress, fill }: AppButtonProps) {
  const look: Look = looks[kind]
  const { ink, ground, border, text = 'heading', height = 40, padX = 24, radius = 'full', faded = 0.4 } = look
  const isCovered = useIsCovered(busy)
  const hasWheel = busy && !isCovered
  return (
    <Touch
      label={about ? `${label}: ${about}` : label}
      onPress={onPress}
      disabled={disabled || busy}
      aria-busy={busy}
      hitSlop={(44 - height) / 2}
      // Otherwise Android fades label and ground each by itself, and the ground shines through the letters.
      needsOffscreenAlphaCompositing
      style={[
        {
          minHeight: height,
          paddingVertical: 4,
          paddingHorizontal: padX,
          justifyContent: 'center',
          borderRadius: radii[radius],
          backgroundColor: ground && colors[ground],
          borderWidth: border && 1,
          borderColor: border && colors[border],
        },
        fill && { flex: 1, paddingHorizontal: 8 },
        disabled && { opacity: faded },
      ]}
    >
      <Row gap={height < 40 ? 4 : 8} justify="center" style={hasWheel && { opacity: 0 }}>
        {typeof icon === 'string' ? <Icon name={icon} size={height / 2} color={ink} /> : icon}
        <Text variant={text} weight="semiBold" color={ink} align="center" lines={2} style={{ flexShrink: 1 }}>
          {label}
        </Text>
      </Row>
      {hasWheel && (
        <Row justify="center" style={StyleSheet.absoluteFill}>
          <Spinner color={ink} />
        </Row>
      )}
    </Touch>
  )
}

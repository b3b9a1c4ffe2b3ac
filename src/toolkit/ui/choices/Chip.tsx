import type { IconName } from '@/toolkit/theme/icons'
import { colors, radii, type Color } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import { Row } from '../layout/Box'
import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { useChipRow } from './ChipRow'

const kinds = {
  chip: { height: 40, padX: 9 },
  /** A value that was added with the field above it. */
  tag: { height: 32, padX: 9 },
  /** A choice of a sheet: it fills with blue when chosen. */
  option: { height: 44, padX: 15 },
}

interface Props {
  label: string
  /** Tells screen readers what it chooses, where a list has the same chip in each row. */
  about?: string
  kind?: keyof typeof kinds
  chosen?: boolean
  icon?: IconName
  /** Shows the icon alone; screen readers still hear the label. */
  iconOnly?: boolean
  /** A red dot: something new waits behind it. */
  hasDot?: boolean
  onPress?: () => void
  /** Adds a cross; pressing the chip anywhere removes the item. */
  onRemove?: () => void
}

export function Chip({ label, about, kind = 'chip', chosen, icon, iconOnly, hasDot, onPress, onRemove }: Props) {
  const { height, padX } = kinds[kind]
  const onLayout = useChipRow(!!chosen)
  const [ground, ink]: [Color, Color] = !chosen
    ? ['page', 'text']
    : kind === 'option'
      ? ['action', 'white']
      : ['chosen', 'text']
  return (
    <Touch
      label={onRemove ? `Remove ${label}` : [label, about, hasDot && 'new'].filter(Boolean).join(', ')}
      aria-pressed={chosen}
      onPress={onRemove ?? onPress}
      onLayout={onLayout}
      hitSlop={(44 - height) / 2}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: iconOnly ? 0 : 6,
        height,
        minWidth: 40,
        maxWidth: '100%',
        paddingHorizontal: padX,
        borderWidth: 1,
        borderRadius: radii.field,
        borderColor: chosen ? colors.action : 'transparent',
        backgroundColor: colors[ground],
      }}
    >
      {icon && <Icon name={icon} size={iconOnly ? 20 : 14} color={iconOnly ? 'text' : 'action'} />}
      {!iconOnly && (
        <Text variant={chosen ? 'title' : 'body'} color={ink} lines={1} style={{ flexShrink: 1 }}>
          {label}
        </Text>
      )}
      {hasDot && <Row ground="error" radius="full" style={{ width: 8, height: 8 }} />}
      {onRemove && <Icon name="x" size={14} color="secondary" />}
    </Touch>
  )
}

import { colors, radii } from '../theme'
import type { IconName } from '../icons'
import { Icon } from './Icon'
import { Text } from './Text'
import { Touch } from './Touch'

interface Props {
  label: string
  chosen?: boolean
  icon?: IconName
  /** Shows the icon alone; screen readers still hear the label. */
  iconOnly?: boolean
  onPress?: () => void
  /** Adds a cross; the whole chip then removes what it names. */
  onRemove?: () => void
  /** Lower, for what someone has put together under a field. */
  compact?: boolean
}

export function Chip({ label, chosen, icon, iconOnly, onPress, onRemove, compact }: Props) {
  return (
    <Touch
      label={onRemove ? `Remove ${label}` : label}
      aria-pressed={chosen}
      onPress={onRemove ?? onPress}
      hitSlop={compact ? 6 : 2}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: iconOnly ? 0 : 6,
        height: compact ? 32 : 40,
        minWidth: 40,
        maxWidth: '100%',
        paddingHorizontal: 9,
        borderWidth: 1,
        borderRadius: radii.field,
        borderColor: chosen ? colors.action : 'transparent',
        backgroundColor: chosen ? colors.chosen : colors.page,
      }}
    >
      {icon && <Icon name={icon} size={iconOnly ? 20 : 14} color={iconOnly ? colors.text : colors.action} />}
      {!iconOnly && (
        <Text variant={chosen ? 'title' : 'body'} lines={1} style={{ flexShrink: 1 }}>
          {label}
        </Text>
      )}
      {onRemove && <Icon name="x" size={14} color={colors.secondary} />}
    </Touch>
  )
}

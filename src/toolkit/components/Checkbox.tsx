import { colors } from '../theme'
import { Icon } from './Icon'
import { Text } from './Text'
import { Toggle, type ToggleProps } from './Toggle'

export const Checkbox = ({ label, value, onChange, disabled }: ToggleProps) => (
  <Toggle role="checkbox" {...{ label, value, onChange, disabled }}>
    <Icon
      name={value ? 'square-check' : 'square'}
      filled={value}
      size={22}
      color={value ? colors.action : colors.border}
    />
    <Text style={{ flexShrink: 1 }}>{label}</Text>
  </Toggle>
)

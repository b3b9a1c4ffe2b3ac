import { colors } from '../theme'
import { Icon } from './Icon'
import { Text } from './Text'
import { Toggle, type ToggleProps } from './Toggle'

/** One of several choices; `onChange` is called with true. */
export const Radio = ({ label, value, onChange, disabled }: ToggleProps) => (
  <Toggle role="radio" {...{ label, value, disabled }} onChange={() => onChange(true)}>
    <Icon
      name={value ? 'circle-dot' : 'circle'}
      filled={value}
      size={22}
      color={value ? colors.action : colors.border}
    />
    <Text style={{ flexShrink: 1 }}>{label}</Text>
  </Toggle>
)

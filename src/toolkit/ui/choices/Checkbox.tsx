import { Icon } from '../text/Icon'
import { Text } from '../text/Text'
import { Toggle, type ToggleProps } from './Toggle'

interface Props extends ToggleProps {
  /** Keeps the label for screen readers only. */
  hideLabel?: boolean
}

export const Checkbox = ({ hideLabel, ...toggle }: Props) => (
  <Toggle {...toggle} role="checkbox">
    <Icon
      name={toggle.value ? 'square-check' : 'square'}
      filled={toggle.value}
      size={22}
      color={toggle.value ? 'action' : 'border'}
    />
    {!hideLabel && <Text style={{ flexShrink: 1 }}>{toggle.label}</Text>}
  </Toggle>
)

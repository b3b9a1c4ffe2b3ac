import type { IconName } from '../icons'
import { colors, touchSize, type Color } from '../theme'
import { Icon } from './Icon'
import { Touch } from './Touch'

interface Props {
  icon: IconName
  label: string
  onPress?: () => void
  color?: Color
  size?: number
}

/** An icon in a header. It takes the room of its drawing; the area that a finger hits reaches beyond. */
export const HeaderButton = ({ icon, label, onPress, color = 'text', size = 18 }: Props) => (
  <Touch
    label={label}
    onPress={onPress}
    style={{
      width: touchSize,
      height: touchSize,
      margin: (size - touchSize) / 2,
      alignItems: 'center',
      justifyContent: 'center',
    }}
  >
    <Icon name={icon} size={size} color={colors[color]} />
  </Touch>
)

import type { IconName } from '@/toolkit/theme/icons'
import { touchSize, type Color } from '@/toolkit/theme/tokens'
import { Icon } from '../text/Icon'
import { Touch } from './Touch'

interface Props {
  icon: IconName
  /** Says "on": saved, liked. */
  filled?: boolean
  /** What a screen reader says. */
  label: string
  onPress: () => void
  color?: Color
  size?: number
}

/** A pressable icon. In the layout it is as large as the icon; its touch area is 44 points. */
export const IconButton = ({ icon, filled, label, onPress, color = 'text', size = 18 }: Props) => (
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
    <Icon name={icon} filled={filled} size={size} color={color} />
  </Touch>
)

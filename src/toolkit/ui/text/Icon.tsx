import Svg, { Path } from 'react-native-svg'
import { colors } from '@/toolkit/theme/tokens'
import { iconStroke, type IconProps } from './iconStroke'

export function Icon(props: IconProps) {
  const { size = 24, color = 'text', label } = props
  return (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      accessible={!!label}
      accessibilityRole="image"
      accessibilityLabel={label}
      accessibilityElementsHidden={!label}
      importantForAccessibility={label ? 'yes' : 'no-hide-descendants'}
    >
      <Path {...iconStroke(props, colors[color])} />
    </Svg>
  )
}

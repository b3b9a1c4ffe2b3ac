import Svg, { Path } from 'react-native-svg'
import { iconStroke, type IconProps } from './iconStroke'

export function Icon(props: IconProps) {
  const { size = 24, accessibilityLabel } = props
  return (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      accessible={!!accessibilityLabel}
      accessibilityRole="image"
      accessibilityLabel={accessibilityLabel}
      accessibilityElementsHidden={!accessibilityLabel}
      importantForAccessibility={accessibilityLabel ? 'yes' : 'no-hide-descendants'}
    >
      <Path {...iconStroke(props)} />
    </Svg>
  )
}

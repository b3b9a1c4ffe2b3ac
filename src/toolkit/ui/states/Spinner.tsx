import { ActivityIndicator } from 'react-native'
import { colors, type Color } from '@/toolkit/theme/tokens'

interface Props {
  size?: 'small' | 'large'
  color?: Color
}

export const Spinner = ({ size = 'small', color = 'action' }: Props) => (
  <ActivityIndicator size={size} color={colors[color]} accessibilityLabel="Loading" />
)

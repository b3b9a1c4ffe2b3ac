import type { DimensionValue } from 'react-native'
import { colors } from '@/toolkit/theme/tokens'
import { Pulse } from './Pulse'

interface Props {
  width?: DimensionValue
  height: number
  radius?: number
}

/** A grey placeholder of exactly the size of the content to come. */
export const Skeleton = ({ width = '100%', height, radius = 6 }: Props) => (
  <Pulse style={{ width, height, borderRadius: radius, backgroundColor: colors.skeleton }} />
)

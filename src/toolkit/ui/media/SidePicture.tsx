import { View } from 'react-native'
import { Picture } from '@/platform/Picture'
import { colors, radii } from '@/toolkit/theme/tokens'
import { usePictureFailure } from './usePictureFailure'

interface Props {
  /** The address of the picture. Empty if there is none. */
  source: string
  size: number
}

/** The square picture beside a text. Without one, or when it fails to load, the text takes its place. */
export function SidePicture({ source, size }: Props) {
  const { hasFailed, onError } = usePictureFailure(source)
  if (!source || hasFailed) return null
  return (
    <View
      pointerEvents="none"
      style={{
        width: size,
        height: size,
        overflow: 'hidden',
        borderRadius: radii.field,
        backgroundColor: colors.skeleton,
      }}
    >
      <Picture source={source} onError={onError} />
    </View>
  )
}

import { useState } from 'react'
import { View } from 'react-native'
import { Picture } from '@/platform/Picture'
import { colors, radii } from '@/toolkit/theme/tokens'

/** The picture of a company. Without one, or when it fails to load, the text beside it takes its place. */
export function CompanyLogo({ logo, size = 48 }: { logo: string; size?: number }) {
  const [failed, setFailed] = useState('')
  if (!logo || logo === failed) return null
  return (
    <View
      style={{
        width: size,
        height: size,
        overflow: 'hidden',
        borderRadius: radii.field,
        backgroundColor: colors.skeleton,
      }}
    >
      <Picture source={logo} onError={() => setFailed(logo)} />
    </View>
  )
}

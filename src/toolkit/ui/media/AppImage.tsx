import { Image, type ImageContentFit } from 'expo-image'
import { useState, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { colors } from '@/toolkit/theme/tokens'
import { Icon } from '../text/Icon'

/** A picture of the app's own, or one that lies at an address. */
export type PictureSource = number | string | { uri?: string | null } | null | undefined

export const addressOf = (source: PictureSource) =>
  (typeof source === 'object' && source ? source.uri : source) || undefined

interface Props {
  source: PictureSource
  fit?: ImageContentFit
  /** Drawn when the picture is missing or fails to load; by default a camera icon. */
  fallback?: ReactNode
  /** What screen readers say; a picture without one is decoration. */
  label?: string
  style?: StyleProp<ViewStyle>
}

/** A picture that stays on the device once loaded, or a camera on grey. */
export function AppImage({ source, fit = 'cover', fallback, label, style }: Props) {
  const address = addressOf(source)
  const [failed, setFailed] = useState<typeof address>()
  const isMissing = !address || address === failed

  return (
    <View style={[{ overflow: 'hidden', backgroundColor: colors.skeleton }, isMissing && centred, style]}>
      {isMissing ? (
        (fallback ?? <Icon name="camera" size={18} color="placeholder" label={label} />)
      ) : (
        <Image
          source={address}
          contentFit={fit}
          transition={150}
          recyclingKey={String(address)}
          accessible={!!label}
          accessibilityLabel={label ?? ''}
          onError={() => setFailed(address)}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  )
}

const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' }

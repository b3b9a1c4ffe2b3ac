import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { Picture } from '@/platform/Picture'
import type { PictureProps } from '@/platform/PictureProps'
import { colors } from '@/toolkit/theme/tokens'
import { Icon } from '../text/Icon'
import { usePictureFailure } from './usePictureFailure'

/** A picture of the app's own, or one that lies at an address. */
export type PictureSource = number | string | { uri?: string | null } | null | undefined

interface Props extends Pick<PictureProps, 'fit' | 'onSize'> {
  source: PictureSource
  /** Drawn when the picture is missing or fails to load; by default a camera icon. */
  fallback?: ReactNode
  /** What screen readers say; a picture without one is decoration. */
  label?: string
  /** No grey lies behind it: for logos and drawings that let the page show through. */
  bare?: boolean
  style?: StyleProp<ViewStyle>
}

/** A picture that stays on the device once loaded, or a camera on grey. */
export function AppImage({ source, fit, fallback, label, bare, style, onSize }: Props) {
  const address = typeof source === 'object' ? source?.uri : source
  const { hasFailed, onError } = usePictureFailure(address)
  const isMissing = !address || hasFailed

  return (
    <View
      style={[
        { overflow: 'hidden', backgroundColor: bare ? 'transparent' : colors.skeleton },
        isMissing && centred,
        style,
      ]}
    >
      {isMissing ? (
        (fallback ?? <Icon name="camera" size={18} color="placeholder" label={label} />)
      ) : (
        <Picture source={address} fit={fit} label={label} onError={onError} onSize={onSize} />
      )}
    </View>
  )
}

const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' }

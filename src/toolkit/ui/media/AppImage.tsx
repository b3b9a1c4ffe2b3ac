import { useEffect, useState, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { whenConnected } from '@/core/api/whenConnected'
import { Picture } from '@/platform/Picture'
import type { PictureProps } from '@/platform/PictureProps'
import { colors } from '@/toolkit/theme/tokens'
import { Icon } from '../text/Icon'

/** A picture of the app's own, or one that lies at an address. */
export type PictureSource = number | string | { uri?: string | null } | null | undefined

export const addressOf = (source: PictureSource) =>
  (typeof source === 'object' && source ? source.uri : source) || undefined

interface Props {
  source: PictureSource
  fit?: PictureProps['fit']
  /** Drawn when the picture is missing or fails to load; by default a camera icon. */
  fallback?: ReactNode
  /** What screen readers say; a picture without one is decoration. */
  label?: string
  /** No grey lies behind it: for logos and drawings that let the page show through. */
  bare?: boolean
  style?: StyleProp<ViewStyle>
}

/** A picture that stays on the device once loaded, or a camera on grey. */
export function AppImage({ source, fit, fallback, label, bare, style }: Props) {
  const address = addressOf(source)
  const { hasFailed, onError } = useFailure(address)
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
        <Picture source={address} fit={fit} label={label} onError={onError} />
      )}
    </View>
  )
}

/** Remembers that a picture has failed, until the connection returns. */
function useFailure(address: string | number | undefined) {
  const [last, setLast] = useState({ address, hasFailed: false, retries: 0 })
  const isSame = last.address === address
  const hasFailed = isSame && last.hasFailed
  const retries = isSame ? last.retries : 0

  useEffect(() => {
    if (hasFailed) return whenConnected(() => setLast({ address, hasFailed: false, retries: retries + 1 }), retries)
  }, [address, hasFailed, retries])

  return { hasFailed, onError: () => setLast({ address, hasFailed: true, retries }) }
}

const centred: ViewStyle = { alignItems: 'center', justifyContent: 'center' }

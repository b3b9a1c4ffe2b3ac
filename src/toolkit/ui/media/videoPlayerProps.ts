import type { StyleProp, ViewStyle } from 'react-native'

export interface VideoPlayerProps {
  uri: string
  /** Shown until the video has loaded. */
  poster?: string
  playing: boolean
  controls: boolean
  /** Called when the first frame can be shown. */
  onReady: () => void
  /** The video can't be loaded, or is in a format that this device doesn't play. */
  onError: () => void
  style?: StyleProp<ViewStyle>
}

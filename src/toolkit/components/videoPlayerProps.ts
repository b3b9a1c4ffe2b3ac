import type { StyleProp, ViewStyle } from 'react-native'

export interface VideoPlayerProps {
  uri: string
  /** Shown until the video is there. */
  poster?: string
  playing: boolean
  controls?: boolean
  muted?: boolean
  loop?: boolean
  fit?: 'contain' | 'cover'
  /** The video can be seen from now on. */
  onReady?: () => void
  style?: StyleProp<ViewStyle>
}

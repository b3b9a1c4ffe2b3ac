import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import type { Media } from '@/toolkit/rules/media'
import { radii } from '@/toolkit/theme/tokens'
import { Row } from '../layout/Box'
import { Icon } from '../text/Icon'
import { AppImage } from './AppImage'

interface Props {
  /** Without it, an empty frame stands in its place. */
  media?: Media
  /** The size of the play mark. */
  mark?: number
  label?: string
  style?: StyleProp<ViewStyle>
}

/** A picture, or a video's still with a play mark. A video without a still is black. */
export function MediaStill({ media, mark = 48, label, style }: Props) {
  if (!media?.video) return <AppImage source={media?.uri ?? ''} label={label} style={style} />
  const { thumbnail } = media
  return (
    <View style={[styles.video, style]}>
      {thumbnail ? <AppImage source={thumbnail} label={label} style={StyleSheet.absoluteFill} /> : null}
      <Row justify="center" style={[styles.play, { width: mark, height: mark }]}>
        <Icon name="player-play" filled size={mark / 2} color="white" />
      </Row>
    </View>
  )
}

const styles = StyleSheet.create({
  video: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: 'black' },
  play: { borderRadius: radii.full, backgroundColor: 'rgba(18, 18, 18, 0.48)' },
})

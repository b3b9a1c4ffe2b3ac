import { StyleSheet, View } from 'react-native'
import type { Media } from '@/toolkit/rules/media'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Icon } from '@/toolkit/ui/text/Icon'

interface Props {
  /** A product's `media`, or `mediaOf` an offer or order. */
  media: readonly Media[]
  size?: number
  /** For one that isn't square. */
  height?: number
}

/** The first picture of a product. A video shows its still under a play mark. */
export function ProductThumb({ media: [first], size = 64, height = size }: Props) {
  return (
    <View style={[styles.frame, { width: size, height }]}>
      <AppImage source={first?.video ? first.thumbnail : first?.uri} style={StyleSheet.absoluteFill} />
      {first?.video && (
        <Row justify="center" style={styles.play}>
          <Icon name="player-play" filled size={14} color="white" />
        </Row>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center', borderRadius: radii.field, overflow: 'hidden' },
  play: { width: 28, height: 28, borderRadius: radii.full, backgroundColor: colors.backdrop },
})

import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Media } from '@/toolkit/rules/media'
import { colors, radii, type Radius } from '@/toolkit/theme/tokens'
import { Touch } from '../buttons/Touch'
import { Row } from '../layout/Box'
import { Pager } from '../layout/Pager'
import { MediaStill } from './MediaStill'

export interface MediaCarouselProps {
  media: Media[]
  height: number
  radius?: Radius
  /** Distance of the dots from the lower edge. */
  dotsAbove?: number
  /** Called with the index of the item that was pressed. */
  onPress?: (index: number) => void
}

/** The pictures and videos of a record, one at a time. Videos show their still and play in the viewer. */
export function MediaCarousel({ media, height, radius, dotsAbove = 12, onPress }: MediaCarouselProps) {
  const [index, setIndex] = useState(0)

  const slide = (item: Media, place: number) => (
    <Touch
      label={`${item.video ? 'Video' : 'Photo'} ${place + 1} of ${media.length}`}
      disabled={!onPress}
      onPress={() => onPress?.(place)}
      style={styles.slide}
    >
      <MediaStill media={item} style={styles.slide} />
    </Touch>
  )

  const [first] = media
  return (
    <View style={[styles.ground, { height }, radius && { borderRadius: radii[radius], overflow: 'hidden' }]}>
      {first && media.length === 1 ? (
        slide(first, 0)
      ) : (
        <Pager items={media} index={Math.min(index, media.length - 1)} onIndexChange={setIndex} renderItem={slide} />
      )}
      {media.length > 1 && (
        <Row gap={8} justify="center" pointerEvents="none" aria-hidden style={[styles.dots, { bottom: dotsAbove }]}>
          {media.map((_, place) => (
            <View key={place} style={[styles.dot, place === index && styles.current]} />
          ))}
        </Row>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  // That of a picture on its way: the pages are only drawn once their width is known.
  ground: { backgroundColor: colors.skeleton },
  slide: { flex: 1 },
  dots: { position: 'absolute', left: 0, right: 0 },
  dot: { width: 9, height: 9, borderRadius: radii.full, backgroundColor: 'rgba(83, 83, 83, 0.4)' },
  current: { backgroundColor: colors.white },
})

import { StyleSheet } from 'react-native'
import type { Media } from '@/toolkit/rules/media'
import { radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { MediaStill } from '@/toolkit/ui/media/MediaStill'
import type { Post } from '../types'

/** The cells of each column: one medium fills the box, and of more than four the first four show. */
function columnsOf([first, second, third, fourth]: Media[]) {
  if (!third) return [[first], [second]]
  return fourth
    ? [
        [first, second],
        [third, fourth],
      ]
    : [[first], [second, third]]
}

/** The photos and videos of a card. A press anywhere on them opens its page. */
export function CardMedia({ media, about, onPress }: { media: Post['media']; about: string; onPress: () => void }) {
  return (
    <Touch label={`Open: ${about}`} onPress={onPress}>
      <Row gap={10} align="stretch" style={styles.box}>
        {columnsOf(media).map((column, place) => {
          const cells = column.filter((one) => one !== undefined)
          return cells.length ? (
            <Column key={place} fill gap={10}>
              {cells.map((one, row) => (
                <MediaStill key={row} media={one} style={styles.cell} />
              ))}
            </Column>
          ) : null
        })}
      </Row>
    </Touch>
  )
}

const styles = StyleSheet.create({
  box: { height: 250 },
  cell: { flex: 1, borderRadius: radii.card },
})

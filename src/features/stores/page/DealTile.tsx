import { StyleSheet, useWindowDimensions } from 'react-native'
import { openItem } from '@/features/content/openItem'
import type { Deal } from '@/features/deals/types'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Row } from '@/toolkit/ui/layout/Box'
import { MediaStill } from '@/toolkit/ui/media/MediaStill'
import { Pulse } from '@/toolkit/ui/states/Pulse'
import { Text } from '@/toolkit/ui/text/Text'

const useTileHeight = () => Math.round(useWindowDimensions().width / 2.8)

/** A deal in a grid, with its picture and name. */
export function DealTile({ deal: { deals_id, deals_name, media } }: { deal: Deal }) {
  const height = useTileHeight()
  return (
    // Its row may have no more than an id and a picture.
    <Touch label={deals_name || 'Deal'} onPress={() => openItem('deal', deals_id)}>
      <MediaStill media={media[0]} style={[styles.tile, { height }]} />
      <Text variant="title" lines={1} style={styles.name}>
        {deals_name}
      </Text>
    </Touch>
  )
}

/** Grey shapes in the place of the tiles, while they load. */
export function DealTileSkeletons() {
  const height = useTileHeight()
  return (
    <Row wrap padX={8} gap={6}>
      {Array.from({ length: 4 }, (_, place) => (
        <Pulse key={place} style={[styles.tile, styles.half, { height }]} />
      ))}
    </Row>
  )
}

const styles = StyleSheet.create({
  tile: { borderRadius: radii.field, backgroundColor: colors.skeleton },
  name: { paddingHorizontal: 4, paddingVertical: 6 },
  // With the room for a name below.
  half: { flexBasis: '45%', flexGrow: 1, marginBottom: 32 },
})

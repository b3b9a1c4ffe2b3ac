import { FlatList, StyleSheet, View } from 'react-native'
import { openItem } from '@/features/content/openItem'
import type { Community } from '@/features/sharing/types'
import type { ListContent } from '@/toolkit/lists/List'
import { isRecord } from '@/toolkit/rules/mixRows'
import { edge, radii } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { Text } from '@/toolkit/ui/text/Text'

const size = { width: 120, height: 96 }

/** The communities that the user has joined, as a row of pictures that scrolls sideways. */
export function JoinedRow({ list }: { list: ListContent<Community> }) {
  if (!list.rows.length) {
    // What is wrong with the connection stands below, in the place of the posts.
    if (list.state !== 'loading') return null
    return (
      <Row gap={10} padX={edge} style={styles.space}>
        {[0, 1, 2].map((place) => (
          <Skeleton key={place} {...size} radius={radii.card} />
        ))}
      </Row>
    )
  }
  return (
    <FlatList
      horizontal
      scrollsToTop={false}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      data={list.rows.filter(isRecord) as Community[]}
      keyExtractor={({ id }) => id}
      contentContainerStyle={[styles.row, styles.space]}
      onEndReached={list.paging && !list.paging.ended ? list.paging.loadMore : undefined}
      renderItem={({ item }) => <Tile community={item} />}
    />
  )
}

const Tile = ({ community: { id, name, image } }: { community: Community }) => (
  <Touch label={name} onPress={() => openItem('community', id)} style={styles.tile}>
    <AppImage source={image} style={styles.picture} />
    <View style={styles.name}>
      <Text variant="note" weight="semiBold" color="white" lines={1}>
        {name}
      </Text>
    </View>
  </Touch>
)

const styles = StyleSheet.create({
  space: { paddingTop: 10, paddingBottom: 10 },
  row: { gap: 10, paddingHorizontal: edge },
  tile: { ...size, borderRadius: radii.card, overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  name: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: 8,
    paddingVertical: 6,
    backgroundColor: 'rgba(18, 18, 18, 0.72)',
  },
})

/** The marketplace's list with empty cells, by the same library: the yardstick of what scrolling costs. */
import { FlashList } from '@shopify/flash-list'
import { registerRootComponent } from 'expo'
import { View } from 'react-native'

const cells = Array.from({ length: 2_000 }, (_, index) => index)

const drawCell = () => <View role="button" style={{ height: 190, margin: 3, backgroundColor: 'silver' }} />

registerRootComponent(() => (
  <FlashList data={cells} numColumns={2} renderItem={drawCell} keyExtractor={String} drawDistance={600} />
))

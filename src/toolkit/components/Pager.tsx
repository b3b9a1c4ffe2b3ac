import { useEffect, useRef, useState, type ReactElement } from 'react'
import { FlatList, Platform, StyleSheet, View } from 'react-native'
import { RoundButton } from './RoundButton'

interface Props<Item> {
  items: Item[]
  index: number
  onIndexChange: (index: number) => void
  renderItem: (item: Item, index: number) => ReactElement
  /** Arrows over both ends. Where nothing is said, only people with a mouse see them. */
  arrows?: boolean
}

/** Fills its place with one item at a time, and goes to the next at a swipe. */
export function Pager<Item>({ items, index, onIndexChange, renderItem, arrows }: Props<Item>) {
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 })
  const [hasMouse, setHasMouse] = useState(false)
  const list = useRef<FlatList<Item>>(null)
  const shownIndex = useRef(index)

  useEffect(() => {
    if (!width || shownIndex.current === index) return
    shownIndex.current = index
    list.current?.scrollToOffset({ offset: index * width })
  }, [index, width])

  const settle = (offset: number) => {
    const next = Math.round(offset / width)
    // Only a place that is reached counts: on the way to one, others pass by.
    if (next === shownIndex.current || Math.abs(offset - next * width) > 2) return
    shownIndex.current = next
    onIndexChange(next)
  }

  const showsArrows = arrows ?? hasMouse
  return (
    <View
      style={styles.place}
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
      onPointerEnter={({ nativeEvent }) => setHasMouse(Platform.OS === 'web' && nativeEvent.pointerType === 'mouse')}
      onPointerLeave={() => setHasMouse(false)}
    >
      {width > 0 && (
        <FlatList
          ref={list}
          data={items}
          extraData={renderItem}
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          keyExtractor={(_, place) => String(place)}
          getItemLayout={(_, place) => ({ length: width, offset: width * place, index: place })}
          initialScrollIndex={index}
          initialNumToRender={1}
          windowSize={3}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => settle(nativeEvent.contentOffset.x)}
          renderItem={({ item, index: place }) => <View style={{ width, height }}>{renderItem(item, place)}</View>}
          style={styles.list}
        />
      )}
      {showsArrows && index > 0 && (
        <View style={[styles.arrow, styles.previous]}>
          <RoundButton icon="chevron-left" label="Previous" onPress={() => onIndexChange(index - 1)} />
        </View>
      )}
      {showsArrows && index < items.length - 1 && (
        <View style={[styles.arrow, styles.next]}>
          <RoundButton icon="chevron-right" label="Next" onPress={() => onIndexChange(index + 1)} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  place: { flex: 1 },
  list: { flexGrow: 0 },
  arrow: { position: 'absolute', top: '50%', marginTop: -17.5 },
  previous: { left: 8 },
  next: { right: 8 },
})

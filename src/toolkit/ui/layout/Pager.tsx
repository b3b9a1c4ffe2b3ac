import { useEffect, useRef, useState, type ReactElement } from 'react'
import { FlatList, Platform, StyleSheet, View } from 'react-native'
import { PageArrows } from './PageArrows'

interface Props<Item> {
  items: Item[]
  index: number
  onIndexChange: (index: number) => void
  renderItem: (item: Item, index: number) => ReactElement
  /** Shows arrows at both sides. By default they appear only under a mouse pointer. */
  arrows?: boolean
}

/** Shows one item at a time and changes it by swiping. */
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

  // Where the pages are all there is, nobody has to find them with the keyboard first.
  const takesKeys = Platform.OS === 'web' && !!arrows && width > 0
  useEffect(() => {
    if (!takesKeys) return
    const pages = list.current?.getScrollableNode() as HTMLElement
    pages.style.outline = 'none'
    pages.focus({ preventScroll: true })
  }, [takesKeys])

  const settle = (offset: number) => {
    const next = Math.round(offset / width)
    // Ignore the pages that pass by on the way to the target.
    if (next === shownIndex.current || Math.abs(offset - next * width) > 2) return
    shownIndex.current = next
    onIndexChange(next)
  }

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
          scrollsToTop={false}
          pagingEnabled
          // Lets the arrow keys turn the pages.
          tabIndex={0}
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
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
      {(arrows ?? hasMouse) && <PageArrows index={index} count={items.length} onIndexChange={onIndexChange} />}
    </View>
  )
}

const styles = StyleSheet.create({
  place: { flex: 1 },
  list: { flexGrow: 0 },
})

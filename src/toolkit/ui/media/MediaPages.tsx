import { Image } from 'expo-image'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View, type GestureResponderEvent } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { Gallery, type GalleryRefType } from 'react-native-zoom-toolkit'
import { PageArrows } from '../layout/PageArrows'
import { zoom, type MediaPagesProps } from './mediaPagesProps'
import { VideoPage } from './VideoPage'

/** Photos to swipe and zoom. Videos are drawn above the gallery so that their controls receive the touches. */
export function MediaPages({ media, index, onIndexChange }: MediaPagesProps) {
  const { width, height } = useWindowDimensions()
  const gallery = useRef<GalleryRefType>(null)
  const shownIndex = useRef(index)
  const [first] = useState(index)

  useEffect(() => {
    if (shownIndex.current !== index) gallery.current?.setIndex(index)
    shownIndex.current = index
  }, [index])

  const settle = (next: number) => {
    shownIndex.current = next
    onIndexChange(next)
  }

  // A video's own controls take all touches. A swipe turns the page all the same, except along the line of its time.
  const swipedFrom = useRef<number | null>(null)
  const startSwipe = ({ nativeEvent: { pageX, locationY } }: GestureResponderEvent) =>
    void (swipedFrom.current = locationY < height * 0.65 ? pageX : null)
  const endSwipe = ({ nativeEvent: { pageX } }: GestureResponderEvent) => {
    const way = pageX - (swipedFrom.current ?? pageX)
    // Android's player tells of each touch twice.
    swipedFrom.current = null
    const next = index - Math.sign(way)
    if (Math.abs(way) > 60 && media[next]) onIndexChange(next)
  }

  const current = media[index]
  return (
    <GestureHandlerRootView style={styles.page}>
      <Gallery
        ref={gallery}
        data={media}
        initialIndex={first}
        onIndexChange={settle}
        // On Android, a tap beside an arrow would count for both.
        tapOnEdgeToItem={false}
        maxScale={zoom}
        renderItem={({ uri, video, thumbnail }, place) => (
          <Image
            source={video ? thumbnail : uri}
            contentFit="contain"
            accessible
            accessibilityLabel={`Photo ${place + 1}`}
            style={{ width, height: height - 150 }}
          />
        )}
      />
      {current?.video && (
        <View onTouchStart={startSwipe} onTouchEnd={endSwipe} style={styles.video}>
          <VideoPage key={current.uri} video={current} playing />
        </View>
      )}
      <PageArrows index={index} count={media.length} onIndexChange={onIndexChange} />
    </GestureHandlerRootView>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  video: { ...StyleSheet.absoluteFill, backgroundColor: 'black' },
})

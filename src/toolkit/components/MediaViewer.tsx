import { lazy, Suspense, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { Media } from '../media'
import { colors } from '../theme'
import { Column, Row } from './Box'
import { Icon } from './Icon'
import { Overlay } from './Overlay'
import { Spinner } from './Spinner'
import { Text } from './Text'
import { Touch } from './Touch'

const MediaPages = lazy(async () => ({ default: (await import('./MediaPages')).MediaPages }))

interface Props {
  media: Media[]
  /** The one to show first. */
  index?: number
  /** Called once the viewer is gone. */
  onClose: () => void
}

/** Pictures and videos over the whole screen. It is open while it is mounted. */
export function MediaViewer({ media, index: first = 0, onClose }: Props) {
  const [visible, setVisible] = useState(true)
  const [index, setIndex] = useState(first)
  const insets = useSafeAreaInsets()
  const close = () => setVisible(false)

  return (
    <Overlay visible={visible} onClose={close} onClosed={onClose} dim={1} label="Photos">
      {(progress) => (
        <Animated.View
          accessibilityViewIsModal
          style={[styles.page, { opacity: progress, paddingTop: insets.top, paddingBottom: insets.bottom }]}
        >
          <Row justify="center" style={styles.header}>
            <Touch label="Close" onPress={close} style={styles.close}>
              <Icon name="x" size={18} color={colors.white} />
            </Touch>
            {media.length > 1 && (
              <Text variant="title" color="white">
                {index + 1}/{media.length}
              </Text>
            )}
          </Row>
          <Suspense fallback={<Loading />}>
            <MediaPages media={media} index={index} onIndexChange={setIndex} />
          </Suspense>
        </Animated.View>
      )}
    </Overlay>
  )
}

const Loading = () => (
  <Column fill justify="center">
    <Spinner size="large" color="white" />
  </Column>
)

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: 'black' },
  header: { height: 50 },
  close: { position: 'absolute', left: 3, top: 3, padding: 13 },
})

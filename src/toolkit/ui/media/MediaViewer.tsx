import { useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { Media } from '@/toolkit/rules/media'
import { loadedLater } from '@/toolkit/screens/loadedLater'
import { IconButton } from '../buttons/IconButton'
import { Column, Row } from '../layout/Box'
import { Overlay } from '../overlays/Overlay'
import { Spinner } from '../states/Spinner'
import { StateNote } from '../states/StateNote'
import { Text } from '../text/Text'

const MediaPages = loadedLater(
  async () => ({ default: (await import('./MediaPages')).MediaPages }),
  (retry) => (
    <Column fill justify="center" ground={retry && 'surface'}>
      {retry ? <StateNote kind="offline" onRetry={retry} /> : <Spinner size="large" color="white" />}
    </Column>
  ),
)

interface Props {
  media: Media[]
  /** The one to show first. */
  index?: number
  /** Called after the closing animation. Unmount the viewer here. */
  onClosed: () => void
}

/** Shows pictures and videos full screen. Mounting it opens it. */
export function MediaViewer({ media, index: first = 0, onClosed }: Props) {
  const [visible, setVisible] = useState(true)
  const [index, setIndex] = useState(first)
  const insets = useSafeAreaInsets()
  const close = () => setVisible(false)

  return (
    <Overlay visible={visible} onClose={close} onClosed={onClosed} dim={1} label="Photos">
      {(progress) => (
        <Animated.View
          style={[styles.page, { opacity: progress, paddingTop: insets.top, paddingBottom: insets.bottom }]}
        >
          <Row justify="center" style={styles.header}>
            <Row style={styles.close}>
              <IconButton icon="x" color="white" label="Close" onPress={close} />
            </Row>
            {media.length > 1 && (
              <Text variant="title" color="white">
                {index + 1}/{media.length}
              </Text>
            )}
          </Row>
          <MediaPages media={media} index={index} onIndexChange={setIndex} />
        </Animated.View>
      )}
    </Overlay>
  )
}

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: 'black' },
  header: { height: 50 },
  close: { position: 'absolute', left: 16, top: 16 },
})

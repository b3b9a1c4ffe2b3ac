import { useState } from 'react'
import { StyleSheet } from 'react-native'
import type { Media } from '@/toolkit/rules/media'
import { colors } from '@/toolkit/theme/tokens'
import { Column } from '../layout/Box'
import { Spinner } from '../states/Spinner'
import { Text } from '../text/Text'
import { usePictureFailure } from './usePictureFailure'
import { VideoPlayer } from './VideoPlayer'

/** One video of the viewer. */
export function VideoPage({ video, playing }: { video: Media; playing: boolean }) {
  const [isReady, setReady] = useState(false)
  const { hasFailed, onError } = usePictureFailure(video.uri)
  const fail = () => {
    setReady(false)
    onError()
  }

  if (hasFailed) {
    return (
      <Column fill justify="center" padX={32}>
        <Text color="white" align="center">
          This video can’t be played.
        </Text>
      </Column>
    )
  }
  return (
    <Column fill justify="center">
      <VideoPlayer
        uri={video.uri}
        poster={video.thumbnail}
        playing={playing}
        controls={playing}
        onReady={() => setReady(true)}
        onError={fail}
        style={styles.video}
      />
      {!isReady && (
        <Column gap={12} align="center" justify="center" pointerEvents="none" style={styles.buffering}>
          <Spinner size="large" color="white" />
          <Text color="white">Video is buffering</Text>
        </Column>
      )}
    </Column>
  )
}

const styles = StyleSheet.create({
  video: { width: '100%', height: '90%' },
  buffering: { ...StyleSheet.absoluteFill, backgroundColor: colors.backdrop },
})

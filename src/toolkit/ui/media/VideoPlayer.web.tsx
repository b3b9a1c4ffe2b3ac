import { useEffect, useEffectEvent, useRef } from 'react'
import { View } from 'react-native'
import type { VideoPlayerProps } from './videoPlayerProps'

export function VideoPlayer({ uri, poster, playing, controls, onReady, onError, style }: VideoPlayerProps) {
  const video = useRef<HTMLVideoElement>(null)

  const play = useEffectEvent(async () => {
    try {
      await video.current?.play()
    } catch (error) {
      // Browsers may refuse to begin by themselves with sound, and then load nothing either until somebody presses play.
      if (error instanceof DOMException && error.name === 'NotAllowedError') onReady()
    }
  })

  useEffect(() => {
    if (playing) void play()
    else video.current?.pause()
  }, [uri, playing])

  return (
    <View style={style}>
      <video
        ref={video}
        src={uri}
        poster={poster}
        controls={controls}
        playsInline
        preload={playing ? 'auto' : 'metadata'}
        // Of what it can't decode, a browser plays the sound alone.
        onLoadedData={({ currentTarget }) => (currentTarget.videoWidth ? onReady() : onError())}
        onError={onError}
        style={{ width: '100%', height: '100%', objectFit: 'contain' }}
      />
    </View>
  )
}

import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import type { VideoPlayerProps } from './videoPlayerProps'

export function VideoPlayer({ uri, poster, playing, controls, onReady, onError, style }: VideoPlayerProps) {
  const video = useRef<HTMLVideoElement>(null)

  useEffect(() => {
    // Browsers may block autoplay with sound; people can still press play.
    if (playing) void video.current?.play().catch(() => undefined)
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
        onLoadedData={onReady}
        onError={onError}
        style={{ width: '100%', height: '100%', objectFit: 'contain' }}
      />
    </View>
  )
}

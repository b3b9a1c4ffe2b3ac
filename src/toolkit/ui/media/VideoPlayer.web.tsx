import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import type { VideoPlayerProps } from './videoPlayerProps'

export function VideoPlayer(props: VideoPlayerProps) {
  const { uri, poster, playing, controls = false, muted = false, loop = false, fit = 'contain', onReady, style } = props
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
        muted={muted}
        loop={loop}
        playsInline
        preload={playing ? 'auto' : 'metadata'}
        onLoadedData={onReady}
        style={{ width: '100%', height: '100%', objectFit: fit }}
      />
    </View>
  )
}

import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import type { VideoPlayerProps } from './videoPlayerProps'

export function VideoPlayer(props: VideoPlayerProps) {
  const { uri, poster, playing, controls = false, muted = false, loop = false, fit = 'contain', onReady, style } = props
  const video = useRef<HTMLVideoElement>(null)

  useEffect(() => {
    // A browser may refuse to start a video with sound by itself; its controls are there then.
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

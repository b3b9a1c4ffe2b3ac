import { useVideoPlayer, VideoView } from 'expo-video'
import { useEffect, useEffectEvent } from 'react'
import type { VideoPlayerProps } from './videoPlayerProps'

export function VideoPlayer(props: VideoPlayerProps) {
  const { uri, playing, controls = false, muted = false, loop = false, fit = 'contain', onReady, style } = props
  const player = useVideoPlayer(uri, (created) => {
    created.muted = muted
    created.loop = loop
  })

  useEffect(() => {
    if (playing) player.play()
    else player.pause()
  }, [player, playing])

  const ready = useEffectEvent(() => onReady?.())
  useEffect(() => {
    const subscription = player.addListener('statusChange', ({ status }) => {
      if (status === 'readyToPlay') ready()
    })
    return () => subscription.remove()
  }, [player])

  return <VideoView player={player} nativeControls={controls} contentFit={fit} style={style} />
}

import { useVideoPlayer, VideoView } from 'expo-video'
import { useEffect, useEffectEvent } from 'react'
import type { VideoPlayerProps } from './videoPlayerProps'

export function VideoPlayer({ uri, playing, controls = false, onReady, style }: VideoPlayerProps) {
  const player = useVideoPlayer(uri)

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

  return <VideoView player={player} nativeControls={controls} contentFit="contain" style={style} />
}

import { useVideoPlayer, VideoView, type VideoPlayerStatus } from 'expo-video'
import { useEffect, useEffectEvent, useRef } from 'react'
import { phoneWindow } from '@/platform/windows'
import type { VideoPlayerProps } from './videoPlayerProps'

export function VideoPlayer({ uri, playing, controls, onReady, onError, style }: VideoPlayerProps) {
  const player = useVideoPlayer(uri)

  useEffect(() => {
    if (playing) player.play()
    else player.pause()
  }, [player, playing])

  const tell = useEffectEvent((status: VideoPlayerStatus) => {
    if (status === 'readyToPlay') onReady()
    if (status === 'error') onError()
  })
  useEffect(() => {
    // A video that lies on the phone may be ready by now.
    tell(player.status)
    const subscription = player.addListener('statusChange', ({ status }) => tell(status))
    return () => subscription.remove()
  }, [player])

  // An iPhone fills the screen by a window of its own.
  const leave = useRef(() => {})
  const fillScreen = () =>
    void phoneWindow(() => new Promise<void>((resolve) => (leave.current = resolve)), { answersLast: true })

  return (
    <VideoView
      player={player}
      nativeControls={controls}
      contentFit="contain"
      onFullscreenEnter={fillScreen}
      onFullscreenExit={() => leave.current()}
      style={style}
    />
  )
}

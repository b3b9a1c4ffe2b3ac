import { useEffect, useEffectEvent, useRef, useSyncExternalStore, type CSSProperties } from 'react'
import type { CameraProblem, CodeCameraProps } from './codeCameraProps'
import { eyeOn, prepareReader } from './codeReader'

export const loadReader = prepareReader

/** Milliseconds between two looks at the picture. */
const pause = 200
const problems: Record<string, CameraProblem> = { NotAllowedError: 'denied', NotFoundError: 'missing' }

const problemOf = (error: unknown): CameraProblem =>
  !window.isSecureContext ? 'insecure' : (error instanceof DOMException && problems[error.name]) || 'failed'

/** Runs the camera and tells each code that it sees, until `signal` ends that. */
async function watchCodes(video: HTMLVideoElement, signal: AbortSignal, onRead: (text: string) => void) {
  const wanted = { facingMode: 'environment', width: { ideal: 1280 } }
  const stream = await navigator.mediaDevices.getUserMedia({ video: wanted })
  const stop = () => stream.getTracks().forEach((track) => track.stop())
  // Whoever has left meanwhile must not leave a running camera behind.
  if (signal.aborted) return stop()
  signal.addEventListener('abort', stop)

  const [track] = stream.getVideoTracks()
  const isTurnedAway = track?.getSettings().facingMode === 'environment'
  video.style.transform = isTurnedAway ? '' : 'scaleX(-1)'
  video.srcObject = stream
  const look = eyeOn(video)
  while (!signal.aborted) {
    if (track?.readyState === 'ended') throw new Error('The camera was unplugged or taken away.')
    const text = await look()
    if (text && !signal.aborted) onRead(text)
    await new Promise((resolve) => setTimeout(resolve, pause))
  }
}

function subscribe(changed: () => void) {
  document.addEventListener('visibilitychange', changed)
  return () => document.removeEventListener('visibilitychange', changed)
}

/** The camera's picture, which also rests while the browser shows another tab. */
export function CodeCamera({ onRead, onProblem }: CodeCameraProps) {
  const video = useRef<HTMLVideoElement>(null)
  const isPageShown = useSyncExternalStore(subscribe, () => !document.hidden)
  const tellText = useEffectEvent(onRead)
  const tellProblem = useEffectEvent(onProblem)

  useEffect(() => {
    if (!video.current || !isPageShown) return
    const visit = new AbortController()
    watchCodes(video.current, visit.signal, (text) => tellText(text)).catch((error: unknown) => {
      console.warn(error)
      if (!visit.signal.aborted) tellProblem(problemOf(error))
      visit.abort()
    })
    return () => visit.abort()
  }, [isPageShown])

  return <video ref={video} autoPlay muted playsInline style={picture} />
}

const picture: CSSProperties = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }

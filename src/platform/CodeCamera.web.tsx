import { useEffect, useEffectEvent, useRef, useSyncExternalStore, type CSSProperties } from 'react'
import { prepareZXingModule, purgeZXingModule, readBarcodes } from 'zxing-wasm/reader'
import readerFile from 'zxing-wasm/reader/zxing_reader.wasm'
import type { CameraProblem, CodeCameraProps } from './codeCameraProps'

/** Milliseconds between two looks at the picture. */
const pause = 200
/** Codes are read in a picture of this width at most. */
const readWidth = 800

/** By itself, the library would fetch its reader from a public address. */
const overrides = { locateFile: () => readerFile }

/** Browsers have no reader that can be relied on. This one has to be there before the camera starts. */
export async function loadReader() {
  try {
    await prepareZXingModule({ overrides, fireImmediately: true })
  } catch (error) {
    purgeZXingModule() // It would remember the failure.
    throw error
  }
}

const problems: Record<string, CameraProblem> = { NotAllowedError: 'denied', NotFoundError: 'missing' }

const problemOf = (error: unknown): CameraProblem =>
  !window.isSecureContext ? 'insecure' : (error instanceof DOMException && problems[error.name]) || 'failed'

/** Gives a function that looks for a code in what a video shows now. */
function eyeOn(video: HTMLVideoElement) {
  const canvas = document.createElement('canvas')
  const context = canvas.getContext('2d', { willReadFrequently: true })
  return async () => {
    if (!context || !video.videoWidth) return undefined
    canvas.width = Math.min(readWidth, video.videoWidth)
    canvas.height = Math.round((canvas.width * video.videoHeight) / video.videoWidth)
    context.drawImage(video, 0, 0, canvas.width, canvas.height)
    const picture = context.getImageData(0, 0, canvas.width, canvas.height)
    const [code] = await readBarcodes(picture, { formats: ['QRCode'], maxNumberOfSymbols: 1 })
    return code?.text
  }
}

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

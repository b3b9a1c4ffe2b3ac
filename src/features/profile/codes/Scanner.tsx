import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import type { CameraProblem } from '@/platform/codeCameraProps'
import { openSettings } from '@/platform/openSettings'
import { loadedLater } from '@/toolkit/screens/loadedLater'
import { useIsAppActive } from '@/toolkit/screens/useIsAppActive'
import { useIsShown } from '@/toolkit/screens/useIsShown'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import type { useScan } from './useScan'

const CodeCamera = loadedLater(
  async () => {
    const camera = await import('@/platform/CodeCamera')
    await camera.loadReader()
    return { default: camera.CodeCamera }
  },
  (retry) => (
    <Column justify="center" ground="surface" style={styles.standIn}>
      {retry ? <StateNote kind="offline" onRetry={retry} /> : <Spinner size="large" />}
    </Column>
  ),
)

const notes: Record<CameraProblem, string> = {
  denied: 'We need your permission to use your camera.',
  blocked: 'We need your permission to use your camera.',
  missing: 'No camera was found.',
  insecure: 'Browsers open the camera on secure addresses only, those with https.',
  failed: 'The camera shows no picture. Another app may be using it.',
}

/** The camera that reads QR codes, or why it can't. It runs only while it is in front. */
export function Scanner({ scan: { isDone, read } }: { scan: ReturnType<typeof useScan> }) {
  const isShown = useIsShown()
  const isAppActive = useIsAppActive()
  const [problem, setProblem] = useState<CameraProblem>()
  const retry = () => setProblem(undefined)

  // Somebody who comes back from the settings may have allowed it.
  useEffect(() => {
    if (isAppActive) setProblem((before) => (before === 'blocked' ? undefined : before))
  }, [isAppActive])

  if (isDone) return <StateNote kind="empty" icon="qrcode" text="Open this page anew to scan another code." />
  if (problem) {
    return (
      <StateNote
        kind="failed"
        icon="camera-off"
        text={notes[problem]}
        onRetry={problem === 'blocked' || problem === 'insecure' ? undefined : retry}
        action={problem === 'blocked' ? { label: 'Settings', onPress: openSettings } : undefined}
      />
    )
  }
  return (
    <Column fill align="center" justify="center" ground="text">
      {isShown && <CodeCamera onRead={read} onProblem={setProblem} />}
      <Column role="img" aria-label="Camera that reads QR codes" pointerEvents="none" style={styles.frame} />
    </Column>
  )
}

const styles = StyleSheet.create({
  /** Also lies over the frame. */
  standIn: { position: 'absolute', inset: 0, zIndex: 1 },
  frame: { width: 240, height: 240, borderWidth: 2, borderColor: colors.white, borderRadius: radii.sheet },
})

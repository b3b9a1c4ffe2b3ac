import { useEffect } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { useBackClaim } from '@/toolkit/back/useBackClaim'
import { Spinner } from '../states/Spinner'
import { hosted } from './hosted'

const { OPEN_LOADER, CLOSE_LOADER } = ListenerNames.LOADER

const work = hosted<'under way'>()
listen(OPEN_LOADER, () => work.show('under way'))
listen(CLOSE_LOADER, () => work.show(null))

/** Keys that would activate or close what the loader covers. */
const pressing = new Set(['Enter', ' ', 'Escape'])

function holdKey(event: KeyboardEvent) {
  if (!pressing.has(event.key)) return
  event.preventDefault()
  event.stopPropagation()
}

/** Covers the app while something is under way that must not be interrupted. */
export function LoaderHost({ active = true }: { active?: boolean }) {
  const isShown = work.useHost(active) !== null
  // Back waits like every other control.
  useBackClaim('overlay', isShown, () => {})

  useEffect(() => {
    if (!isShown || Platform.OS !== 'web') return
    const events = ['keydown', 'keyup'] as const
    events.forEach((event) => window.addEventListener(event, holdKey, true))
    return () => events.forEach((event) => window.removeEventListener(event, holdKey, true))
  }, [isShown])

  if (!isShown) return null
  return (
    <View accessibilityViewIsModal style={styles.cover}>
      <Spinner size="large" />
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.5)',
    zIndex: 2000,
    elevation: 2000,
  },
})

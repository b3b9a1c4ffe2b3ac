import { useEffect } from 'react'
import { PanResponder, Platform, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { pressBack } from '@/toolkit/back/backClaims'
import { useBackClaim } from '@/toolkit/back/useBackClaim'
import { guardLastTap } from '@/toolkit/taps/TapGuard'
import { Touch } from '../buttons/Touch'
import { holdTyping } from '../keyboard/holdTyping'
import { Spinner } from '../states/Spinner'
import { hosted } from './hosted'

const { OPEN_LOADER, CLOSE_LOADER } = ListenerNames.LOADER

const work = hosted<{ stop: (() => void) | null }>()
listen(OPEN_LOADER, (stop) => work.show({ stop }))
listen(CLOSE_LOADER, () => work.show(null))

/** Whether the app is covered, for a component that is `busy`: the cover has a wheel of its own. */
export const useIsCovered = (busy = false) => work.useIsShown(busy)

/** Under the cover, an iPhone's stack of screens hears no swipe from the edge. */
const edgeSwipe = PanResponder.create({
  onMoveShouldSetPanResponder: (_, { moveX, dx, dy }) => dx > 10 && dx > Math.abs(dy) && moveX - dx < 30,
  onPanResponderGrant: pressBack,
})

/** Covers the app while something is under way. What only reads ends with Back, and all else keeps Back, too. */
export function LoaderHost({ active = true }: { active?: boolean }) {
  const { top } = useSafeAreaInsets()
  const shown = work.useHost(active)
  const isShown = shown !== null
  useBackClaim('overlay', isShown, () => shown?.stop?.())

  useEffect(() => (isShown ? holdTyping() : undefined), [isShown])

  if (!shown) return null
  const { stop } = shown
  const leave = () => {
    guardLastTap()
    stop?.()
  }
  return (
    <View accessibilityViewIsModal style={styles.cover} {...(Platform.OS === 'ios' && edgeSwipe.panHandlers)}>
      <Spinner size="large" />
      {/* The arrow of the header shines through, and is what people press. */}
      {stop && <Touch label="Stop waiting" onPress={leave} style={[styles.arrow, { height: 50 + top }]} />}
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    // The wheel stands a little above the middle.
    paddingBottom: 64,
    backgroundColor: 'rgba(255, 255, 255, 0.5)',
    zIndex: 2000,
    elevation: 2000,
  },
  arrow: { position: 'absolute', top: 0, left: 0, width: 56 },
})

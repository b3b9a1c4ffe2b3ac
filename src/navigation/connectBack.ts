import { StackActions } from '@react-navigation/native'
import { systemBack } from '@/platform/systemBack'
import { canGoBack, claimBack, onBackClaimed, pressBack } from '@/toolkit/back/backClaims'
import { getPathFromState } from './links'
import { navigationRef } from './RootNavigation'
import { isTabHome } from './tabs'

/** A link can open a screen inside a tab, with nothing below it. From there Back leads to the first tab. */
function canCloseScreen() {
  // Phones draw no screen until they know the link that started the app.
  if (!navigationRef.isReady()) return false
  const name = navigationRef.getCurrentRoute()?.name
  return navigationRef.canGoBack() || (name !== undefined && !isTabHome(name))
}

function closeScreen() {
  if (navigationRef.canGoBack()) navigationRef.goBack()
  // A quick second Back can come before the claim is given up.
  else if (canCloseScreen()) navigationRef.dispatch(StackActions.replace('drawerNavigation'))
}

/** Lets Back close screens, and joins it to the system's key or button. */
export function connectBack() {
  const address = () => getPathFromState(navigationRef.getRootState() ?? { routes: [] })
  // Phones show it nowhere, but their flows ask for it.
  if (process.env.EXPO_PUBLIC_SAMPLES) Object.assign(globalThis, { address })
  const system = systemBack.connect({ pressBack, canGoBack, address })

  let release: (() => void) | null = null
  function followScreens() {
    release?.()
    release = canCloseScreen() ? claimBack('stack', closeScreen) : null
    system.update()
  }
  followScreens()

  const stops = [navigationRef.addListener('state', followScreens), onBackClaimed(system.update), system.stop]
  return () => [...stops, release].forEach((stop) => stop?.())
}

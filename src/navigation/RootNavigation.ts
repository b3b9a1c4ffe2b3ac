import { createNavigationContainerRef, StackActions } from '@react-navigation/native'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { afterPhoneWindow } from '@/platform/windows'
import type { RouteName, RouteParams } from './routes'

export const navigationRef = createNavigationContainerRef<ReactNavigation.RootParamList>()

/** Calls made before the navigator was ready. They run as soon as it is. */
const pending: (() => void)[] = []

function whenReady(move: () => void) {
  afterPhoneWindow(() => {
    if (navigationRef.isReady()) move()
    else pending.push(move)
  })
}

export function onNavigationReady() {
  for (const move of pending.splice(0)) move()
}

type Args<Name extends RouteName> = undefined extends RouteParams[Name]
  ? [name: Name, params?: RouteParams[Name]]
  : [name: Name, params: RouteParams[Name]]

/** Closes all screens above the tabs. */
function popToTabs() {
  const root = navigationRef.getRootState()
  if (root && root.index > 0) navigationRef.dispatch({ ...StackActions.popToTop(), target: root.key })
}

/** Navigation for code outside of screens. */
export const RootNavigation = {
  navigate<Name extends RouteName>(...[name, params]: Args<Name>) {
    whenReady(() => navigationRef.navigate(...([name, params] as never)))
  },
  /** Opens a new screen, even if one of the same route is already open. */
  push<Name extends RouteName>(...[name, params]: Args<Name>) {
    whenReady(() => navigationRef.dispatch(StackActions.push(name, params)))
  },
  /** Opens a screen in place of the one on top. A record's page that is open already is returned to. */
  replace<Name extends RouteName>(...[name, params]: Args<Name>) {
    whenReady(() => navigationRef.dispatch(StackActions.replace(name, params)))
  },
  /** Returns to the tab that was shown last. */
  popToTabs: () => whenReady(popToTabs),
  goHome: () =>
    whenReady(() => {
      popToTabs()
      navigationRef.navigate('BottomTabs')
    }),
  /** Opens the login screen directly above the tabs. */
  goToLogin: () =>
    whenReady(() => {
      popToTabs()
      navigationRef.navigate('loginScreen')
    }),
}

/** Called once, before the first request: its answer may end the session while no screen is drawn yet. */
export function followSession() {
  listen(ListenerNames.SESSION.GO_TO_LOGIN, RootNavigation.goToLogin)
  listen(ListenerNames.SESSION.GO_HOME, RootNavigation.goHome)
}

// For flows and the browser's console, to open a screen straight away.
if (process.env.EXPO_PUBLIC_SAMPLES) Object.assign(globalThis, { RootNavigation, navigationRef })

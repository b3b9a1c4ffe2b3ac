import { createNavigationContainerRef, StackActions } from '@react-navigation/native'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { afterPhoneWindow } from '@/platform/windows'
import { firstOfFlow, lastWork } from './flows'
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

/** A screen with its parameters, as far as it takes any. */
export type Target<Name extends RouteName> = undefined extends RouteParams[Name]
  ? [name: Name, params?: RouteParams[Name]]
  : [name: Name, params: RouteParams[Name]]

/** Closes the root stack's screens from this one on, and those below it down to unfinished work or the tabs. */
function closeFrom(first: number) {
  const root = navigationRef.getRootState()
  if (!root || root.index === 0) return
  const kept = Math.max(1, lastWork(root.routes.slice(0, first)) + 1)
  navigationRef.dispatch(StackActions.pop(root.routes.length - kept))
}

/** Navigation for code outside of screens. */
export const RootNavigation = {
  navigate<Name extends RouteName>(...[name, params]: Target<Name>) {
    whenReady(() => navigationRef.navigate(...([name, params] as never)))
  },
  /** Opens a new screen, even if one of the same route is already open. */
  push<Name extends RouteName>(...[name, params]: Target<Name>) {
    whenReady(() => navigationRef.dispatch(StackActions.push(name, params)))
  },
  /** Opens a screen in place of the one on top. A record's page that is open already is returned to. */
  replace<Name extends RouteName>(...[name, params]: Target<Name>) {
    whenReady(() => navigationRef.dispatch(StackActions.replace(name, params)))
  },
  /** Leaves the screen in front for the tab that was shown last, or for unfinished work that lies in between. */
  popToTabs: () => whenReady(() => closeFrom(navigationRef.getRootState()?.index ?? 0)),
  /**
   * Closes all screens of the flow in front: its work is done, or has been given up. Whoever began it from unfinished work is
   * back there. Otherwise this screen opens, so that no Back leads to sending it again.
   */
  endFlow<Name extends RouteName>(...next: Target<Name> | []) {
    whenReady(() => {
      const { routes = [] } = navigationRef.getRootState() ?? {}
      const first = firstOfFlow(routes)
      const isBegunFromWork = first > 1 && lastWork(routes.slice(0, first)) === first - 1
      closeFrom(first < 0 ? routes.length - 1 : first)
      if (!isBegunFromWork && next.length) navigationRef.navigate(...(next as never))
    })
  },
  /** Back to the screen with which the flow in front has begun. */
  backToStart: () =>
    whenReady(() => {
      const { routes = [] } = navigationRef.getRootState() ?? {}
      navigationRef.dispatch(StackActions.pop(routes.length - 1 - firstOfFlow(routes) || 1))
    }),
  goHome: () => RootNavigation.endFlow('BottomTabs'),
  /** Asks to log in again. Whoever does is back where their login has ended. */
  goToLogin: () => RootNavigation.navigate('loginScreen'),
  /** After a logout: nothing that was open stays. */
  startOver: () =>
    whenReady(() =>
      navigationRef.reset({ index: 1, routes: [{ name: 'drawerNavigation' }, { name: 'loginScreen' }] } as never),
    ),
}

/** Called once, before the first request: its answer may end the session while no screen is drawn yet. */
export function followSession() {
  listen(ListenerNames.SESSION.GO_TO_LOGIN, RootNavigation.goToLogin)
  listen(ListenerNames.SESSION.GO_HOME, RootNavigation.goHome)
}

// For flows and the browser's console, to open a screen straight away.
if (process.env.EXPO_PUBLIC_SAMPLES) Object.assign(globalThis, { RootNavigation, navigationRef })

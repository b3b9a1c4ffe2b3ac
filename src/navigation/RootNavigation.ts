import { createNavigationContainerRef, StackActions } from '@react-navigation/native'
import type { RouteName, RouteParams } from './routes'

export const navigationRef = createNavigationContainerRef<ReactNavigation.RootParamList>()

/** What was asked for before the screens stood; it happens once they do. */
const waiting: (() => void)[] = []

function whenReady(move: () => void) {
  if (navigationRef.isReady()) move()
  else waiting.push(move)
}

export function onNavigationReady() {
  for (const move of waiting.splice(0)) move()
}

type Args<Name extends RouteName> = undefined extends RouteParams[Name]
  ? [name: Name, params?: RouteParams[Name]]
  : [name: Name, params: RouteParams[Name]]

/** Closes everything that lies over the tabs. */
function popToTabs() {
  const root = navigationRef.getRootState()
  if (root && root.index > 0) navigationRef.dispatch({ ...StackActions.popToTop(), target: root.key })
}

/** Moves the app from code that is no screen. */
export const RootNavigation = {
  navigate<Name extends RouteName>(...[name, params]: Args<Name>) {
    whenReady(() => navigationRef.navigate(...([name, params] as never)))
  },
  /** Opens one more screen of the route, also over another one of it. */
  push<Name extends RouteName>(...[name, params]: Args<Name>) {
    whenReady(() => navigationRef.dispatch(StackActions.push(name, params)))
  },
  goHome: () =>
    whenReady(() => {
      popToTabs()
      navigationRef.navigate('BottomTabs')
    }),
  /** The login over fresh tabs, for someone whose session has ended. */
  goToLogin: () =>
    whenReady(() => {
      popToTabs()
      navigationRef.navigate('loginScreen')
    }),
}

import { CommonActions } from '@react-navigation/native'
import type { Store } from '@reduxjs/toolkit'
import { ListenerNames } from '@/core/signals/channels'
import { emit, listen } from '@/core/signals/eventBus'
import type { AppState } from '@/core/store/state'
import { lastWork } from './flows'
import { beginAnew, loginScreens, navigationRef, RootNavigation, type Target } from './RootNavigation'
import type { RouteName } from './routes'
import { settleLater } from './settleLater'

/** What opens after a login. By default, it is the screen that asked for it. */
export interface AfterLogin {
  goto?: RouteName
  gotoParams?: object
}

/** Closes the screens of the login, and opens what they were to lead to. Returns whether any were open. */
function goOnAfterLogin(isAnew: boolean) {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined
  const { routes = [] } = state ?? {}
  const closing = routes.filter(({ name }) => loginScreens.has(name))
  // Whoever closed them before the answer came is busy with something else by now.
  if (!state || !closing.length) return false
  const others = routes.filter((route) => !closing.includes(route))
  if (!isAnew) navigationRef.dispatch(CommonActions.reset({ ...state, routes: others, index: others.length - 1 }))

  // An earlier one may still lie below, whose wish is past.
  const asked = closing.findLast(({ name }) => name === 'loginScreen')
  const { goto, gotoParams } = (asked?.params ?? {}) as AfterLogin
  const front = others.slice(1).at(-1)
  if (goto) RootNavigation.navigate(...([goto, gotoParams] as unknown as Target<RouteName>))
  else if (isAnew && front) {
    // Somebody else finds the page that asked for the login, too, if it is the same for everybody or they have opened it.
    const isTheirs = routes.indexOf(front) > routes.indexOf(closing[0]!)
    const isForAll = !Object.keys(front.params ?? {}).length && lastWork(others) < others.length - 1
    if (isTheirs || isForAll) RootNavigation.navigate(...([front.name, front.params] as unknown as Target<RouteName>))
  }
  return true
}

/** Called once, before the first request: its answer may end the session while no screen is drawn yet. */
export function followSession({ getState, subscribe }: Pick<Store<AppState>, 'getState' | 'subscribe'>) {
  listen(ListenerNames.SESSION.GO_TO_LOGIN, RootNavigation.goToLogin)
  listen(ListenerNames.SESSION.GO_HOME, RootNavigation.goHome)
  listen(ListenerNames.ANSWER.LOST, settleLater)

  let before = getState()
  subscribe(() => {
    const now = getState()
    const isAnew = now.window !== before.window
    const { userData, userCurrentLocation } = now.user
    // Another tab of the browser may have done it.
    const hasLoggedIn = userData !== null && userData.user_id !== before.user.userData?.user_id
    before = now
    if (isAnew) {
      beginAnew()
      emit(ListenerNames.SESSION.BEGAN_ANEW)
    }
    if (hasLoggedIn && goOnAfterLogin(isAnew) && !userCurrentLocation)
      RootNavigation.navigate('getCurrentLocation', { isFromLogin: true })
  })
}

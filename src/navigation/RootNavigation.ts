import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native'
import { afterPhoneWindow } from '@/platform/windows'
import { firstOfFlow, formOf, lastWork } from './flows'
import type { RouteName, RouteParams, ScreenName } from './routes'

export const navigationRef = createNavigationContainerRef<ReactNavigation.RootParamList>()

/** Calls made before the navigator was ready. They run as soon as it is. */
const pending: (() => void)[] = []

/** The screens are about to go, all of them. */
let isEnding = false

function whenReady(move: () => void) {
  afterPhoneWindow(() => {
    if (navigationRef.isReady() && !isEnding) move()
    else pending.push(move)
  })
}

export function onNavigationReady() {
  isEnding = false
  for (const move of pending.splice(0)) move()
}

/** The app begins anew. Whatever opens from now on opens there. */
export const beginAnew = () => void (isEnding = true)

/** The screens that find out who somebody is. */
export const loginScreens = new Set<string>([
  'loginScreen',
  'userLoginScreen',
  'signupScreen',
  'SecureAccScreen',
  'SetLocationScreen',
  'otpScreen',
  'forgetPassword',
  'forgetPasswordOTP',
  'resetpassword',
] satisfies ScreenName[])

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

function formInFront() {
  const { routes = [] } = navigationRef.getRootState() ?? {}
  return formOf(routes, routes.at(-1)?.key ?? '').form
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
   * Closes all screens of a form, since it has been sent or given up: `getState().window.form` names it. Whoever began it from
   * unfinished work is back there. Otherwise this screen opens, so that no Back leads to sending it again. Where something else
   * has been opened above the form meanwhile, that alone stays.
   */
  endFlow<Name extends RouteName>(form: string | undefined, ...next: Target<Name> | []) {
    whenReady(() => {
      const state = navigationRef.getRootState()
      if (!state) return
      const { routes } = state
      if (formInFront() !== form) {
        const others = routes.filter(({ key }) => formOf(routes, key).form !== form)
        return navigationRef.dispatch(CommonActions.reset({ ...state, routes: others, index: others.length - 1 }))
      }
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
  goHome: (form?: string) => whenReady(() => RootNavigation.endFlow(form ?? formInFront(), 'BottomTabs')),
  /** Asks to log in above whatever is open, unless that is being done already. */
  goToLogin: () =>
    whenReady(() => {
      const front = navigationRef.getRootState()?.routes.at(-1)
      if (!front || !loginScreens.has(front.name)) navigationRef.dispatch(StackActions.push('loginScreen'))
    }),
}

// For flows and the browser's console, to open a screen straight away.
if (process.env.EXPO_PUBLIC_SAMPLES) Object.assign(globalThis, { RootNavigation, navigationRef })

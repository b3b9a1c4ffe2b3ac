import {
  DrawerActions,
  type DrawerNavigationState,
  type NavigationAction,
  type NavigationState,
  type ParamListBase,
  type Router,
  type StackNavigationState,
} from '@react-navigation/native'
import { nestedTarget } from './tabs'

type Navigate = NavigationAction & { payload: { name: string; params?: object } }

const isNavigate = <Action extends NavigationAction>(action: Action): action is Action & Navigate =>
  action.type === 'NAVIGATE'

/** Replaces parts of a navigator's router. */
type RouterOverride<State extends NavigationState> = <Action extends NavigationAction>(
  original: Router<State, Action>,
) => Partial<Router<State, Action>>

type StackOverride = RouterOverride<StackNavigationState<ParamListBase>>

/** Makes `navigate` return to a screen that is already open and merge the new parameters into it. */
export const returning: StackOverride = (original) => ({
  getStateForAction(state, action, options) {
    if (!isNavigate(action)) return original.getStateForAction(state, action, options)
    const payload = { ...action.payload, pop: true, merge: true }
    const next = original.getStateForAction(state, { ...action, payload }, options)
    // The first screen of a stack never has another one below it.
    const isHome = payload.name === state.routeNames[0]
    return next && isHome ? ({ ...next, index: 0, routes: next.routes.slice(-1) } as typeof next) : next
  },
})

/** The same for the root stack. Also finds screens in the tabs, even if their tab hasn't been shown yet. */
export const returningFromRoot: StackOverride = (original) => ({
  getStateForAction(state, action, options) {
    if (!isNavigate(action)) return original.getStateForAction(state, action, options)
    const { name, params } = action.payload
    const nested = state.routeNames.includes(name) ? null : nestedTarget(name, params)
    // Merging would combine the path to a nested screen with the path to an earlier one.
    const payload = { ...action.payload, ...nested, pop: true, merge: !nested && name !== 'drawerNavigation' }
    return original.getStateForAction(state, { ...action, payload }, options)
  },
})

/** Makes `navigate` close the side menu. */
export const closingMenu: RouterOverride<DrawerNavigationState<ParamListBase>> = (original) => ({
  getStateForAction(state, action, options) {
    const next = original.getStateForAction(state, action, options)
    if (!next || !isNavigate(action)) return next
    const close = { ...action, ...DrawerActions.closeDrawer() }
    return original.getStateForAction(next as typeof state, close, options)
  },
})

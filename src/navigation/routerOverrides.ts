import {
  DrawerActions,
  type DrawerNavigationState,
  type NavigationAction,
  type NavigationState,
  type ParamListBase,
  type Router,
  type StackNavigationState,
} from '@react-navigation/native'
import { idOf } from './routeTable'
import { nestedTarget, prefersTab } from './tabs'

type Navigate = NavigationAction & { payload: { name: string; params?: object } }

const isNavigate = <Action extends NavigationAction>(action: Action): action is Action & Navigate =>
  action.type === 'NAVIGATE'

/** Replaces parts of a navigator's router. */
type RouterOverride<State extends NavigationState> = <Action extends NavigationAction>(
  original: Router<State, Action>,
) => Partial<Router<State, Action>>

type Stack = StackNavigationState<ParamListBase>
type StackOverride = RouterOverride<Stack>

const openIndex = ({ routes }: Stack, target: Navigate['payload']) =>
  routes.findLastIndex((route) => route.name === target.name && idOf(route) === idOf(target))

/** `replace` makes no second page of a record either: it returns to the one that is open, as `navigate` does. */
function returningReplace<Action extends NavigationAction>(state: Stack, action: Action): Action {
  if (action.type !== 'REPLACE') return action
  const target = action.payload as Navigate['payload']
  return idOf(target) !== undefined && openIndex(state, target) >= 0 ? { ...action, type: 'NAVIGATE' } : action
}

/**
 * The action that `navigate` stands for: it returns to the screen that already shows this route and id, and merges the
 * parameters into it, or else opens a new one. The library's own `getId` would also keep `push` from opening a second one.
 */
function returnOrOpen<Action extends Navigate>(state: Stack, action: Action, merge = true): [Stack, Action] {
  const { payload } = action
  const index = openIndex(state, payload)
  if (index < 0) return [state, { ...action, type: 'PUSH' }]
  return [
    { ...state, index, routes: state.routes.slice(0, index + 1) },
    { ...action, payload: { ...payload, merge } },
  ]
}

/** For the stack of a tab. */
export const returning: StackOverride = (original) => ({
  getStateForAction(state, action, options) {
    if (!isNavigate(action)) return original.getStateForAction(state, action, options)
    const next = original.getStateForAction(...returnOrOpen(state, action), options)
    // The first screen of a stack never has another one below it.
    const isHome = action.payload.name === state.routeNames[0]
    return next && isHome ? ({ ...next, index: 0, routes: next.routes.slice(-1) } as typeof next) : next
  },
})

/** For the root stack. Also finds screens in the tabs, even if their tab hasn't been shown yet. */
export const returningFromRoot: StackOverride = (original) => ({
  getStateForAction(state, asked, options) {
    const action = returningReplace(state, asked)
    if (!isNavigate(action)) return original.getStateForAction(state, action, options)
    const { name, params } = action.payload
    const isInTabs = !state.routeNames.includes(name) || (prefersTab(name) && state.index === 0)
    const nested = isInTabs ? nestedTarget(name, params) : null
    const payload = { ...action.payload, ...nested }
    // Merging would combine the path to a nested screen with the path to an earlier one.
    const merge = payload.name !== 'drawerNavigation'
    return original.getStateForAction(...returnOrOpen(state, { ...action, payload }, merge), options)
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

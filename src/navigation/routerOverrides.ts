import {
  DrawerActions,
  findFocusedRoute,
  type DrawerNavigationState,
  type NavigationAction,
  type NavigationState,
  type ParamListBase,
  type Router,
  type StackNavigationState,
} from '@react-navigation/native'
import { isUnfinished } from '@/toolkit/back/unfinished'
import { firstOfFlow, lastWork } from './flows'
import { idOf } from './routeTable'
import { isOverTabs, isTabHome, nestedTarget, prefersTab } from './tabs'

type Navigate = NavigationAction & { payload: { name: string; params?: object } }

const isNavigate = <Action extends NavigationAction>(action: Action): action is Action & Navigate =>
  action.type === 'NAVIGATE'

/** Replaces parts of a navigator's router. */
type RouterOverride<State extends NavigationState> = <Action extends NavigationAction>(
  original: Router<State, Action>,
) => Partial<Router<State, Action>>

type Stack = StackNavigationState<ParamListBase>
type StackOverride = RouterOverride<Stack>

const upTo = (state: Stack, index: number): Stack => ({ ...state, index, routes: state.routes.slice(0, index + 1) })

const openIndex = ({ routes }: Stack, target: Navigate['payload']) =>
  routes.findLastIndex((route) => route.name === target.name && idOf(route) === idOf(target))

/**
 * The action that `navigate` stands for: it returns to the screen that already shows this route and id, and merges the
 * parameters into it, unless unfinished work lies above that. Without an id, a form is returned to from its own screens alone.
 * Otherwise a new one opens. The library's own `getId` would also keep `push` from opening a second one.
 */
function returnOrOpen<Action extends Navigate>(state: Stack, action: Action, merge = true): [Stack, Action] {
  const { payload } = action
  const index = openIndex(state, payload)
  const form = firstOfFlow(state.routes, index)
  const isOfOther = idOf(payload) === undefined && form >= 0 && form !== firstOfFlow(state.routes)
  const isBelowWork = state.routes.slice(index + 1).some(isUnfinished)
  if (index < 0 || isOfOther || isBelowWork) return [state, { ...action, type: 'PUSH' }]
  return [upTo(state, index), { ...action, payload: { ...payload, merge } }]
}

/** In place of the screen on top, no second page of a record opens either. */
function returningReplace<Action extends NavigationAction>(state: Stack, action: Action): [Stack, Action] {
  const target = action.payload as Navigate['payload']
  const isCovered = action.source !== undefined && action.source !== state.routes.at(-1)?.key
  if (action.type !== 'REPLACE' || isCovered || idOf(target) === undefined) return [state, action]
  const below = openIndex(state, target) === state.index ? state : upTo(state, state.index - 1)
  return [below, { ...action, type: 'NAVIGATE' }]
}

const closing = new Set(['GO_BACK', 'POP', 'REPLACE'])
const opening = new Set(['NAVIGATE', 'PUSH'])

/**
 * A screen acts for itself alone, as an answer may come late: it closes itself, whatever has opened above it since, and opens
 * nothing unless it is in front. The library closes the screen on top.
 */
function actForSelf<Action extends NavigationAction>(state: Stack, action: Action): Action | null {
  const { type, source } = action
  if (!source) return action
  if (closing.has(type) && state.routes.some(({ key }) => key === source)) return { ...action, target: state.key }
  // Only the first screen of a stack holds others, which are not in its state yet while they are drawn for the first time.
  const isLate = state.index > 0 && state.routes[state.index]?.key !== source
  return isLate && (closing.has(type) || opening.has(type)) ? null : action
}

/** For the stack of a tab. */
export const returning: StackOverride = (original) => ({
  getStateForAction(state, asked, options) {
    const action = actForSelf(state, asked)
    if (!action) return state
    if (!isNavigate(action)) return original.getStateForAction(state, action, options)
    const next = original.getStateForAction(...returnOrOpen(state, action), options)
    // The first screen of a stack never has another one below it.
    const isHome = action.payload.name === state.routeNames[0]
    return next && isHome ? ({ ...next, index: 0, routes: next.routes.slice(-1) } as typeof next) : next
  },
})

/** The screen that a path through navigators leads to. */
function endOf({ name, params = {} }: Navigate['payload']): Navigate['payload'] {
  const { screen, params: inner } = params as { screen?: string; params?: object }
  return screen ? endOf({ name: screen, params: inner }) : { name, params }
}

/** Whether this is what the tabs show, below whatever lies over them. */
function isInFrontOfTabs({ routes }: Stack, target: Navigate['payload']) {
  const tabs = routes[0]?.state
  const front = tabs && findFocusedRoute(tabs)
  return front?.name === target.name && idOf(front) === idOf(target)
}

/**
 * For the root stack. Also finds screens in the tabs, even if their tab hasn't been shown yet, and opens them above whatever
 * unfinished work lies over the tabs.
 */
export const returningFromRoot: StackOverride = (original) => ({
  getStateForAction(shown, asked, options) {
    const own = actForSelf(shown, asked)
    if (!own) return shown
    const [state, action] = returningReplace(shown, own)
    if (!isNavigate(action)) return original.getStateForAction(state, action, options)

    const target = endOf(action.payload)
    const isScreen = state.routeNames.includes(target.name)
    const work = lastWork(state.routes)
    // The tabs themselves can't open above it: whoever is on the way there comes back to the work first.
    const isTab =
      !isScreen || target.name === 'drawerNavigation' || (isTabHome(target.name) && !isOverTabs(target.name))
    if (work > 0 && isTab) return upTo(state, work)

    const isInTabs =
      !isOverTabs(target.name) || (prefersTab(target.name) && (state.index === 0 || isInFrontOfTabs(state, target)))
    const nested = !isScreen || (isInTabs && work < 1) ? nestedTarget(target.name, target.params) : null
    const opened = { ...action, payload: { ...action.payload, ...target, ...nested } }
    // Merging would combine the path to a nested screen with the path to an earlier one.
    return original.getStateForAction(...returnOrOpen(state, opened, nested === null), options)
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

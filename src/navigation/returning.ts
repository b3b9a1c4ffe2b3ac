import { DrawerActions, type NavigationAction, type NavigationState, type Router } from '@react-navigation/native'
import { nestedTarget } from './tabs'

type Navigate = NavigationAction & { payload: { name: string; params?: object } }

const isNavigate = (action: NavigationAction): action is Navigate => action.type === 'NAVIGATE'

type AnyRouter = Router<NavigationState, NavigationAction>
type Override = (original: AnyRouter) => Partial<AnyRouter>

/** `navigate` returns to a screen that is already open and adds to what it carries, instead of opening a second one. */
export const returning: Override = (original) => ({
  getStateForAction(state, action, options) {
    if (!isNavigate(action)) return original.getStateForAction(state, action, options)
    const payload = { ...action.payload, pop: true, merge: true }
    const next = original.getStateForAction(state, { ...action, payload }, options)
    // The first screen lies over no other, even where one was there before it.
    const isHome = payload.name === state.routeNames[0]
    return next && isHome ? ({ ...next, index: 0, routes: next.routes.slice(-1) } as typeof next) : next
  },
})

/** The root stack also finds the screens that stand within its first route, whether or not they have been shown. */
export const returningFromRoot: Override = (original) => ({
  getStateForAction(state, action, options) {
    if (!isNavigate(action)) return original.getStateForAction(state, action, options)
    const { name, params } = action.payload
    const nested = state.routeNames.includes(name) ? null : nestedTarget(name, params)
    // A nested target must not keep the address of an earlier one, so nothing is added to what it carries.
    const payload = { ...action.payload, ...nested, pop: true, merge: !nested && name !== 'drawerNavigation' }
    return original.getStateForAction(state, { ...action, payload }, options)
  },
})

/** What is asked for doesn't stay beneath an open side menu. */
export const closingMenu: Override = (original) => ({
  getStateForAction(state, action, options) {
    const next = original.getStateForAction(state, action, options)
    if (!next || !isNavigate(action)) return next
    return original.getStateForAction(next as NavigationState, DrawerActions.closeDrawer(), options)
  },
})

import type { NavigationAction, NavigationState, Router } from '@react-navigation/native'
import { nestedTarget } from './tabs'

type Navigate = NavigationAction & { payload: { name: string; params?: object } }

const isNavigate = (action: NavigationAction): action is Navigate => action.type === 'NAVIGATE'

type AnyRouter = Router<NavigationState, NavigationAction>
type Override = (original: AnyRouter) => Partial<AnyRouter>

/** `navigate` returns to a screen that is already open and adds to what it carries, instead of opening a second one. */
export const returning: Override = (original) => ({
  getStateForAction: (state, action, options) =>
    original.getStateForAction(
      state,
      isNavigate(action) ? { ...action, payload: { ...action.payload, pop: true, merge: true } } : action,
      options,
    ),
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

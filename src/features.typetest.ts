/** What the type check must refuse. Nothing runs this file: `tsc` fails if one of these lines passes. */
import { listed } from './features'
import { accounts } from './features/accounts/feature'
import { help } from './features/help/feature'
import { complete, type Feature } from './navigation/registry'

export const misspeltRoute = {
  // @ts-expect-error no such route
  routes: { loginScren: accounts.routes.loginScreen },
} satisfies Feature

export const wrongScreen = {
  // @ts-expect-error the screen of another route
  routes: { loginScreen: accounts.routes.signupScreen },
} satisfies Feature

export const wrongId = {
  // @ts-expect-error not a parameter of that route
  ids: { productDetail: 'event_id' },
} satisfies Feature

declare const withoutHelp: Exclude<(typeof listed)[number], typeof help>[]
complete([...withoutHelp, help])
// @ts-expect-error a route of one record that doesn't name its id
complete([...withoutHelp, { routes: help.routes, slices: help.slices }])

declare const others: Exclude<(typeof listed)[number], typeof accounts>[]
const { loginScreen: _, ...fewerRoutes } = accounts.routes
const forAnyRoute = async () => ({ default: () => null })

complete([...others, accounts])
// @ts-expect-error a slice that is declared, but not registered
complete([...others, { routes: accounts.routes }])
// @ts-expect-error a route without a screen
complete([...others, { ...accounts, routes: fewerRoutes }])
// @ts-expect-error a screen that names no route
complete([...others, { ...accounts, routes: { ...fewerRoutes, loginScreen: forAnyRoute } }])

/** What the type check must refuse. Nothing runs this file: `tsc` fails if one of these lines passes. */
import { listed } from './features'
import { accounts } from './features/accounts/feature'
import { deals } from './features/deals/feature'
import { help } from './features/help/feature'
import { offers } from './features/offers/feature'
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

declare const withoutOffers: Exclude<(typeof listed)[number], typeof offers>[]
const { ownOffers, opensNotified, ...otherSlots } = offers.slots

complete([...withoutOffers, offers])
// @ts-expect-error a slot that nobody fills: whoever asks for it would crash
complete([...withoutOffers, { ...offers, slots: { ...otherSlots, opensNotified } }])
// @ts-expect-error others fill the slot too, but not for an offer
complete([...withoutOffers, { ...offers, slots: { ...otherSlots, ownOffers } }])

declare const withoutDeals: Exclude<(typeof listed)[number], typeof deals>[]
complete([...withoutDeals, deals])
// @ts-expect-error the media of a deal have no owner
complete([...withoutDeals, { ...deals, slots: {} }])

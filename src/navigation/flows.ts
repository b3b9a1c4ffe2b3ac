import type { Scope } from '@/core/store/drafts'
import type { Form } from '@/core/store/state'
import { isUnfinished } from '@/toolkit/back/unfinished'
import { routeTable } from './routeTable'

/** `draft` names one that `fillFlow` has written before its first screen opened. */
type Route = { name: string; key?: string; params?: { draft?: string; communityId?: string } & object }

/** The flow of which this screen is the first, if it is one. */
const begunBy = ({ name, params = {} }: Route) => routeTable.flows.find(({ begins }) => begins[name]?.(params))

/** The place of the screen with which this one's flow has begun, or -1 for a visitor, which belongs to none. */
export function firstOfFlow(routes: readonly Route[], index = routes.length - 1) {
  const route = routes[index]
  if (!route || begunBy(route)) return index
  return routes.slice(0, index).findLastIndex((other) => begunBy(other)?.steps?.includes(route.name))
}

/** The form that a screen belongs to, named by the key of its first screen. Whatever belongs to no flow is one by itself. */
export function formOf(routes: readonly Route[], key: string) {
  const index = routes.findIndex((route) => route.key === key)
  const first = routes[firstOfFlow(routes, index)]
  return {
    form: first?.key ?? key,
    draft: first && draftIdOf(first),
    begunIn: first?.params?.communityId,
  } satisfies Form
}

/** The place of the last screen whose work isn't finished. A form's later steps share that of its first. */
export const lastWork = (routes: readonly Route[]) =>
  routes.findLastIndex((route, index) => isUnfinished(route) || isUnfinished(routes[firstOfFlow(routes, index)] ?? {}))

/** Names the draft of the flow that this screen begins. */
export const draftIdOf = (route: Route) =>
  begunBy(route)?.lastsFor?.(route.params ?? {}) ?? route.params?.draft ?? route.key ?? ''

/** The drafts that begin with a screen. */
export const scopeAt = (route: Route): Scope =>
  Object.fromEntries((begunBy(route)?.drafts ?? []).map((slice) => [slice, draftIdOf(route)]))

/** A screen belongs to the nearest flow that has begun at or below it. */
export function scopeOf({ routes }: { routes: readonly Route[] }, key: string): Scope {
  const upToHere = routes.slice(0, routes.findIndex((route) => route.key === key) + 1)
  return Object.assign({}, ...upToHere.map(scopeAt))
}

/** The drafts that go when their first screens close. */
export const passingDrafts = (routes: readonly Route[]) =>
  routes.filter((route) => !begunBy(route)?.lastsFor).map(draftIdOf)

import type { Endpoint } from './api/endpoints'
import type { ConsoleAction } from './console/consoleAction'
import type { ConsoleList } from './console/consoleList'
import type { OrderFollower } from './features/orders/moveOrder'
import type { ProfileAddition } from './features/people/profileAdditions'
import type { Leaving } from './leaving'
import type { Resources } from './resources'
import type { Seed } from './storage/seed'
import type { Tables } from './storage/tables'

/** All that one folder of `features/` brings to the back-end. Its `feature.ts` says so, and `features.ts` lists it. */
export interface Feature {
  tables?: Tables | Tables[]
  seeds?: Seed[]
  endpoints?: Endpoint[]
  /** Does what has fallen due, before each request is answered. It has to be quick when there is nothing to do. */
  catchUp?: (resources: Resources) => undefined
  /** What it adds to somebody's public profile. */
  profile?: ProfileAddition
  /** What it does whenever something has happened to an order. */
  followOrder?: OrderFollower
  /** What it does for somebody who deletes their account. */
  leaving?: Leaving
  consoleActions?: ConsoleAction[]
  consoleLists?: ConsoleList[]
}

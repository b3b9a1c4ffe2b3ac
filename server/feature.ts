import type { Endpoint } from './api/endpoints'
import type { ConsoleAction } from './console/consoleAction'
import type { ConsoleList } from './console/consoleList'
import type { Seed } from './storage/seed'
import type { Tables } from './storage/tables'

/** All that one folder of `features/` brings to the back-end. Its `feature.ts` says so, and `features.ts` lists it. */
export interface Feature {
  tables?: Tables | Tables[]
  seeds?: Seed[]
  endpoints?: Endpoint[]
  consoleActions?: ConsoleAction[]
  consoleLists?: ConsoleList[]
}

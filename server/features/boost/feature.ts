import type { Feature } from '../../feature'
import { boostEndpoints, giveFreeBoostBack } from './boosts'
import { demoBoosts } from './demoBoosts'
import { demoTabs } from './demoTabs'
import { boostTables } from './tables'
import { tabEndpoints } from './tabs'

export const boost: Feature = {
  tables: boostTables,
  seeds: [demoBoosts, demoTabs],
  endpoints: [...boostEndpoints, ...tabEndpoints],
  consoleActions: [giveFreeBoostBack],
}

import type { Feature } from '../../feature'
import { demoTabs } from './demoTabs'
import { boostTables } from './tables'
import { tabEndpoints } from './tabs'

export const boost: Feature = {
  tables: boostTables,
  seeds: [demoTabs],
  endpoints: [...tabEndpoints],
}

/*
 * Gathers the feed's tables, demo seeds and endpoints into the one object by which the server
 * knows this feature.
 */
import type { Feature } from '../../feature'
import { demoFeed } from './demoFeed'
import { demoShares } from './demoShares'
import { feedEndpoints } from './feedRows'
import { searchEndpoint } from './search'
import { sharedItemEndpoints } from './sharedItems'
import { feedTables } from './tables'

export const feed: Feature = {
  tables: feedTables,
  seeds: [demoShares, demoFeed],
  endpoints: [...feedEndpoints, searchEndpoint, ...sharedItemEndpoints],
}

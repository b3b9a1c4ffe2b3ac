import type { Feature } from '../../feature'
import { categoryEndpoint } from './categories'
import { demoEvents } from './demo/demoEvents'
import { cancelEvent } from './save/cancelEvent'
import { findCoHost } from './save/findCoHost'
import { knownPerformers } from './save/performers'
import { saveEndpoints } from './save/saveEvent'
import { eventTables } from './tables'

export const events: Feature = {
  tables: eventTables,
  seeds: [demoEvents],
  endpoints: [categoryEndpoint, ...saveEndpoints, cancelEvent, findCoHost, knownPerformers],
}

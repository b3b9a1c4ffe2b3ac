/*
 * Gathers the listing feature's demo seed, endpoints and console actions into the one object that
 * it exports.
 */
import type { Feature } from '../../feature'
import { administrationActions } from './administration'
import { demoSenders } from './demoSenders'
import { saveEndpoints } from './saveListing'
import { stepEndpoints } from './stepEndpoints'

export const listing: Feature = {
  seeds: [demoSenders],
  endpoints: [...saveEndpoints, ...stepEndpoints],
  consoleActions: administrationActions,
}

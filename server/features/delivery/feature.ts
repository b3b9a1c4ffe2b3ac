/*
 * Gathers the delivery tables, seeds, endpoints and the step for a leaving user into one Feature
 * value. The three endpoint lists are spread, so that they end up in one flat array.
 */
import type { Feature } from '../../feature'
import { catalogueEndpoints } from './catalogue'
import { chargeEndpoints } from './charge'
import { demoDropOffPoints } from './demoDropOffPoints'
import { demoVendors } from './demoVendors'
import { deliveryLeaving } from './leaving'
import { servedAreaEndpoints } from './servedArea'
import { deliveryTables } from './tables'

export const delivery: Feature = {
  tables: deliveryTables,
  seeds: [demoVendors, demoDropOffPoints],
  endpoints: [...servedAreaEndpoints, ...catalogueEndpoints, ...chargeEndpoints],
  leaving: deliveryLeaving,
}

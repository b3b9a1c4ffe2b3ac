/*
 * Gathers the parts of the deals feature into the one object that the server takes: tables, sample
 * data, endpoints, console actions and what happens when an account leaves. A new list of
 * endpoints or a new seed has to be added here to belong to it.
 */
import type { Feature } from '../../feature'
import { buyingEndpoints } from './buying/endpoints'
import { dealActions } from './console'
import { dealPageEndpoints } from './dealPage'
import { demoDealAds } from './demo/demoDealAds'
import { demoDeals } from './demo/demoDeals'
import { demoPurchases } from './demo/demoPurchases'
import { dealTimes } from './dealTimes'
import { dealsLeaving } from './leaving'
import { listEndpoints } from './lists'
import { ownDealEndpoints } from './save/ownDeals'
import { saveEndpoints } from './save/saveDeal'
import { dealTables } from './tables'

export const deals: Feature = {
  tables: dealTables,
  seeds: [dealTimes, demoDeals, demoPurchases, demoDealAds],
  endpoints: [...listEndpoints, ...dealPageEndpoints, ...buyingEndpoints, ...saveEndpoints, ...ownDealEndpoints],
  consoleActions: dealActions,
  leaving: dealsLeaving,
}

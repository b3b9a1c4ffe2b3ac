/*
 * Gathers the tables, demo data, endpoints, console actions and account-leaving step of offers
 * into one Feature, and hands over endOffers and endChange as hooks for catching up and for
 * following an order, rather than calling them itself.
 */
import type { Feature } from '../../feature'
import { acceptOfferEndpoint } from './acceptOffer'
import { offerActions } from './console'
import { decliningEndpoints } from './declineOffer'
import { demoOffers } from './demoOffers'
import { offersLeaving } from './leaving'
import { editOrderEndpoint } from './editOrder'
import { makeOfferEndpoint } from './makeOffer'
import { readingEndpoints } from './offerRecord'
import { endChange, endOffers } from './offers'
import { offerTables } from './tables'

export const offers: Feature = {
  tables: offerTables,
  seeds: [demoOffers],
  endpoints: [makeOfferEndpoint, editOrderEndpoint, acceptOfferEndpoint, ...decliningEndpoints, ...readingEndpoints],
  catchUp: endOffers,
  followOrder: endChange,
  consoleActions: offerActions,
  leaving: offersLeaving,
}

/*
 * Gathers the tables, demo data, endpoints and console actions of shipping into the one object
 * that describes the feature. It also says what becomes of a person's rows when they leave.
 */
import type { Feature } from '../../feature'
import { homeDeliveryEndpoint } from './addHomeDelivery'
import { addressEndpoints } from './addresses'
import { bankAccountEndpoints } from './payouts/bankAccounts'
import { demoPayouts } from './payouts/demoPayouts'
import { payOutAction, payOutTheRest, payoutListEndpoint } from './payouts/payouts'
import { rateEndpoints } from './rates'
import { shipOrderEndpoint, shippingActions } from './shipOrder'
import { shopEndpoints } from './shops'
import { shippingTables } from './tables'

export const shipping: Feature = {
  tables: shippingTables,
  seeds: [demoPayouts],
  endpoints: [
    ...addressEndpoints,
    ...rateEndpoints,
    ...shopEndpoints,
    shipOrderEndpoint,
    homeDeliveryEndpoint,
    ...bankAccountEndpoints,
    payoutListEndpoint,
  ],
  consoleActions: [...shippingActions, payOutAction],
  leaving: {
    erases: ['carrier_rate.user_id', 'carrier_address.user_id', 'bank_account.user_id'],
    keeps: ['payout.user_id'],
    // This throws while money is owed and can't be sent. It reads the bank_account row, so that
    // row must still exist.
    leave: ({ db }, { user_id }) => payOutTheRest(db, user_id),
  },
}

import type { Feature } from '../../feature'
import { homeDeliveryEndpoint } from './addHomeDelivery'
import { addressEndpoints } from './addresses'
import { bankAccountEndpoints } from './payouts/bankAccounts'
import { demoPayouts } from './payouts/demoPayouts'
import { payOutAction, payoutListEndpoint } from './payouts/payouts'
import { rateEndpoints } from './rates'
import { shipOrderEndpoint } from './shipOrder'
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
  consoleActions: [payOutAction],
}

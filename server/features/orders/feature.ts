import type { Feature } from '../../feature'
import { cancelOrderEndpoint } from './cancelOrder'
import { administrationActions } from './console/administration'
import { carrierActions } from './console/carrier'
import { driverActions } from './console/driver'
import { vendorActions } from './console/vendor'
import { demoOrders } from './demo/demoOrders'
import { extraChargesEndpoint } from './extraCharges'
import { orderDetailsEndpoint } from './orderRecord'
import { readyForPickUpEndpoint } from './readyForPickUp'
import { orderTables } from './tables'

export const orders: Feature = {
  tables: [orderTables],
  seeds: [demoOrders],
  endpoints: [orderDetailsEndpoint, cancelOrderEndpoint, readyForPickUpEndpoint, extraChargesEndpoint],
  consoleActions: [...administrationActions, ...vendorActions, ...carrierActions, ...driverActions],
}

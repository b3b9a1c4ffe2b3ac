/*
 * Gathers what orders add to the server into one object: tables, demo data, endpoints, console
 * entries and what happens when a user leaves. It has no logic of its own, and the parts come from
 * the modules around it. Something new has to be entered here to belong to the feature, often in
 * several places: disputes appear among the tables, endpoints, console actions and console lists.
 */
import type { Feature } from '../../feature'
import { cancelOrderEndpoint, sellerActions } from './cancelOrder'
import { administrationActions } from './console/administration'
import { carrierActions } from './console/carrier'
import { driverActions } from './console/driver'
import { vendorActions } from './console/vendor'
import { demoOrders } from './demo/demoOrders'
import { disputeDecisions, disputeEndpoint, openDisputes } from './disputes/disputes'
import { disputeTables } from './disputes/tables'
import { extraChargesEndpoint } from './extraCharges'
import { ordersLeaving } from './leaving'
import { badgeCountsEndpoint } from './lists/badgeCounts'
import { demoViews } from './lists/demoViews'
import { orderListEndpoints } from './lists/orderLists'
import { ownListingsEndpoint } from './lists/ownListings'
import { orderDetailsEndpoint } from './orderRecord'
import { readyForPickUpEndpoint } from './readyForPickUp'
import { reviewEndpoints } from './reviews/reviews'
import { orderReviewTables } from './reviews/tables'
import { tipEndpoints } from './reviews/tips'
import { orderTables } from './tables'

/**
 * The dispute tables refer to orders and the demo views build on the demo orders. Both also
 * declare this themselves through "after", so the order within these lists is not the sole guard.
 */
export const orders: Feature = {
  tables: [orderTables, disputeTables, orderReviewTables],
  seeds: [demoOrders, demoViews],
  endpoints: [
    orderDetailsEndpoint,
    cancelOrderEndpoint,
    readyForPickUpEndpoint,
    extraChargesEndpoint,
    ...orderListEndpoints,
    ownListingsEndpoint,
    badgeCountsEndpoint,
    disputeEndpoint,
    ...reviewEndpoints,
    ...tipEndpoints,
  ],
  consoleActions: [
    ...administrationActions,
    ...sellerActions,
    ...disputeDecisions,
    ...vendorActions,
    ...carrierActions,
    ...driverActions,
  ],
  consoleLists: [openDisputes],
  leaving: ordersLeaving,
}

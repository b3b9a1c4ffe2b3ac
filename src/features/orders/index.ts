export { getOrderBagdeCounts } from './badgeCounts'
export { openOrder, orderDetails } from './openOrder'
export { partyParams } from './partyParams'
export type { OrderRecord, TradeRecord } from './types'

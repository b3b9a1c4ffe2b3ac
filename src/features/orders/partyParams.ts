import type { TradeRecord } from './types'

/** The route parameters that tell the screen of an order or offer whether it is shown to the seller. */
export const partyParams = ({ seller_id }: Pick<TradeRecord, 'seller_id'>, userId: string) => ({
  fromSellOrderList: String(seller_id) === String(userId),
})

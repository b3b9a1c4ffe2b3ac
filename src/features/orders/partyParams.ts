import type { TradeRecord } from './types'

/** What the pages of an order or offer are told of the person who opens them. */
export const partyParams = ({ seller_id }: TradeRecord, userId: string) => ({
  fromSellOrderList: String(seller_id) === String(userId),
})

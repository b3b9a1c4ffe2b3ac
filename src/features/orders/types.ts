/** The buyer or seller of an order or offer. */
export interface PartyProfile {
  user_id: string
  first_name: string
  profile?: string
}

/** The fields that orders and offers have in common. */
export interface TradeRecord {
  seller_id: string
  sellerProfile?: PartyProfile
  BuyerProfile?: PartyProfile
  productDetail?: { product_id: string; phase?: string }
}

export interface OrderRecord extends TradeRecord {
  order_id: string
  buyer_id: string
}

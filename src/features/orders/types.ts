/** The other party of an order or offer, as its pages show them. */
export interface PartyProfile {
  user_id: string
  first_name: string
  profile?: string
}

/** What a sale has from its first offer on: who deals with whom about what. */
export interface TradeRecord {
  seller_id: string
  sellerProfile?: PartyProfile
  BuyerProfile?: PartyProfile
  productDetail?: { product_id: string; phase?: string }
}

/** One purchase, as the server answers it. */
export interface OrderRecord extends TradeRecord {
  order_id: string
  buyer_id: string
}

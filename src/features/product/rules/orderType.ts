/** How a product comes to its buyer. */
export const ORDER_TYPE = {
  SHIPPING: '1',
  PICKUP: '2',
  DELIVERY: '3',
  /** Never on an order: asks for the review questions of an on-demand delivery. */
  ON_DEMAND_DELIVERY_ONLY_FOR_REVIEW: '4',
} as const

/** A delivery that doesn't belong to an order. */
export interface DeliveryOrderRecord {
  delivery_order_id: string
}

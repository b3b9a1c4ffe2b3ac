/** A delivery that someone ordered by itself, as the server answers it. */
export interface DeliveryOrderRecord {
  delivery_order_id: string
}

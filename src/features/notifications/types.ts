/** An entry in a user's notification list. */
export interface NotificationRecord {
  type: 'make_offer' | 'order' | 'product' | 'on_demand_delivery' | 'OPEN_VICINORA_DOOR_TO_DOOR'
  title: string
  message: string
  /** URL of a picture. */
  image?: string
  datetime: string
  offer_id?: string
  order_id?: string
  product_id?: string
  delivery_order_id?: string
}

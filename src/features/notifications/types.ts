/** One notification that the server keeps for a person. */
export interface NotificationRecord {
  type: 'make_offer' | 'order' | 'product' | 'on_demand_delivery' | 'OPEN_VICINORA_DOOR_TO_DOOR'
  title: string
  message: string
  /** Address of a picture. */
  image?: string
  datetime: string
  offer_id?: string
  order_id?: string
  product_id?: string
  delivery_order_id?: string
}

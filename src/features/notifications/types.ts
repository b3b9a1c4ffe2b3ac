import type { authApi, Notificationapi } from '@/core/api/endpoints'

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

/** What a push can be about. Each kind opens a screen. */
export type PushKind =
  | 'SELLER_FOLLOW'
  | 'EVENT_DETAILS'
  | 'FEED_DETAILS'
  | 'JOB_DETAILS'
  | 'DEALS_DETAILS'
  | 'DEAL_PURCHASE'
  | 'PRODUCT_DETAILS'
  | 'COMMUNITY_DETAILS'
  | 'COMMUNITY_REQUESTS'
  | 'INQUIRY'
  | 'CHAT'
  | 'OPEN_VICINORA_DOOR_TO_DOOR'
  | 'BUYER_OFFER_DETAILS'
  | 'SELLER_OFFER_DETAILS'
  | 'ORDER_DETAILS'
  | 'ON_DEMAND_DELIVERY'

/** These open a list, and all others the record that they name. */
export type PushOfList = 'INQUIRY' | 'CHAT'

declare module '@/core/api/types' {
  interface Contracts {
    [authApi.NOTIFICATION_LIST]: { fields: { filter?: string }; answer: NotificationRecord[] }
    [authApi.UNREGISTERED_USER]: { fields: { device_id: string; device_token: string } }
    [Notificationapi.SEND_NOTIFICATION]: {
      fields: {
        /** The receiver. */
        user_id: string
        type: string
        message: string
        no_email?: '1'
        add_to_list?: '1'
        image?: string
        sub_type?: string
        product_id?: string
        offer_id?: string
        order_id?: string
      }
    }
  }
}

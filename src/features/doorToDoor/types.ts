import type { OrdersApi, VicinoraDoorToDoor } from '@/core/api/endpoints'

/** An additional charge or a refund after a delivery was paid. */
export interface ExtraChargeRecord {
  /** One of `EXTRA_CHARGE_TYPE`. */
  type: string
  extra_charge: string
  reject_reason: string
  note_for_customer?: string
}

/** Either the delivery of an order, or an on-demand delivery. */
type Delivery =
  { order_id: string; delivery_order_id?: undefined } | { delivery_order_id: string; order_id?: undefined }

export type Zipcodes = { seller_zipcode: string; buyer_zipcode?: string }

declare module '@/core/api/types' {
  interface Contracts {
    /** `type` is "2" for the seller, and "3" for the buyer or the customer of an on-demand delivery. */
    [OrdersApi.EXTRA_CHARGES_D2D]: {
      fields: Delivery & { type: '2' | '3' }
      answer: { extra_charge: ExtraChargeRecord[] }
    }
    [VicinoraDoorToDoor.VERIFY_DOOR_TO_DOOR_ZIPCODE]: {
      fields: Zipcodes & { type: '0' | '1' }
      answer: { valid: string }
    }
    [VicinoraDoorToDoor.CANCEL_CHARGES_D2D]: {
      fields: Delivery & { pay_amount: string }
      answer: { cancel_charges: string }
    }
  }
}

import type { OnDemandDeliveryAPI } from '@/core/api/endpoints'
import type { FilePart } from '@/core/api/types'
import type { HelperOption } from '@/features/delivery/rules/helpers'
import type { DeliveryCharges, DeliveryItem, DriverRecord, ItemRecord, WorkingOption } from '@/features/delivery/types'
import type { LogEntry, ReviewMarkers } from '@/features/orderRecord/types'
import type { Card, PaidRecord, PaymentFields, SenderFields } from '@/features/payments/types'

/** The two ends of a delivery. */
export type End = 'Pickup' | 'Dropoff'

/** A booking in the making. It is saved, so that it outlives the app. Of the means of payment, only a saved card is part of it. */
export interface BookingDraft
  extends
    Record<`ODD${End}${'Zipcode' | 'Address' | 'AddressPlaceId' | 'Describe'}`, string>,
    // Whether the drivers go there. Null until it has been checked.
    Record<`ODD${End}ZipcodeVerified`, boolean | null>,
    // Empty until the catalogue has come.
    Record<`ODD${End}SelectedOptions`, WorkingOption[]> {
  ODDPickupAppartment: string
  /** At the drop-off. */
  ODDAppartment: string
  ODDmobile: string
  ODDDropoffStateId: string
  /** The sales tax, in percent. */
  ODDDropoffTax: string
  ODDDropoffHelperOption: HelperOption | null
  items: DeliveryItem[]
  /** See `PickUpTime`. */
  ODDDeliveryDate: string | null
  ODDDeliveryTime: string | null
  ODDCharges: DeliveryCharges | null
  /** The saved card, if that is to pay. */
  ODDSelectedCardDetails: Card | null
}

type DoorField = 'address' | 'address_place_id' | 'apartment_no' | 'zipcode' | 'description' | 'options'

/** What a booking says, and its record says again. The options and the time are JSON texts. */
export type DeliveryFields = Record<
  | `${Lowercase<End>}_${DoorField}`
  | 'dropoff_email'
  | 'mobile_number'
  | 'delivery_date_time'
  | 'helper_option'
  | 'helpers'
  | 'miles'
  | 'delivery_charge'
  | 'tax',
  string
>

export type OnDemandDeliveryFormData = DeliveryFields & { items: string; 'images[]': FilePart[]; tax_amount: string }

/** A booked delivery. */
export interface DeliveryOrderRecord extends DeliveryFields, ReviewMarkers, PaidRecord {
  delivery_order_id: string
  order_no: string
  order_status: string
  create_at: string
  user_id: string
  buyer_id: string
  items: ItemRecord[] | string
  pay_amount: string
  /** With its tax. */
  delivery_cancel_fee: string
  /** What went back when it ended, without what its driver had given back before. */
  refund_amount?: string
  buyer_tip_amount: string
  lock_extracharge: string
  driverDetail: DriverRecord | ''
  orderLog: LogEntry[]
  /** See `codesOf`. */
  buyer_code: string
  pickup_qrcode: string
  seller_code: string
  dropoff_qrcode: string
}

export type Cancellation = { delivery_order_id: string; order_status: string; delivery_cancel_fee: string }

declare module '@/core/api/types' {
  interface Contracts {
    [OnDemandDeliveryAPI.ADD_ON_DEMAND_DELIVERY]: {
      fields: OnDemandDeliveryFormData & SenderFields & Pick<PaymentFields, keyof PaymentFields> & { buyer_id: string }
      answer: DeliveryOrderRecord
    }
    [OnDemandDeliveryAPI.ODD_ORDER_DETAILS]: { fields: { delivery_order_id: string }; answer: DeliveryOrderRecord }
    [OnDemandDeliveryAPI.ODD_CANCEL_ORDER]: { fields: Cancellation & { refund_status: '2' } }
  }
}

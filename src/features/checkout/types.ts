import type { OrdersApi, productApi } from '@/core/api/endpoints'
import type { DoorToDoorOfferFormData } from '@/features/delivery/types'
import type { OrderRecord } from '@/features/orderRecord/types'
import type { PaymentFields, SenderFields } from '@/features/payments/types'

type Texts<Name extends string> = Record<Name, string>

/** The place from which it is collected or brought. */
type PlaceFields = Texts<'pickup_address' | 'vendor_id' | 'vendor_location'>

type HomeDeliveryFields = Texts<`home_delivery${'' | `_${'zipcode' | 'name' | 'location' | 'free' | 'charge'}`}`>

/** What a checkout says of a purchase. The server goes by the choices, and works out every amount again. */
export type PurchaseFields = Texts<'product_id' | 'seller_id' | 'buyer_id' | 'order_type' | 'quantity' | 'varient'> &
  Texts<'item_cost' | 'pickup_fee' | 'shipping_charge' | 'tax' | 'tax_amount' | 'total_cost' | 'buyer_paid_amount'> &
  Texts<'promocode' | 'discount_amount'> &
  Texts<'name' | 'delivery_address' | 'remember_shipping_details'> &
  Texts<`shipping_${'name' | 'address' | 'address1' | 'address2' | 'zipcode'}`> &
  Partial<PlaceFields & HomeDeliveryFields & DoorToDoorOfferFormData> &
  Partial<Texts<'buyer_object_id' | 'rate_object_id' | 'shipment_id'>> &
  Partial<Texts<'comm_type' | 'comm_per' | 'comm_after_amount' | 'commission'>> &
  Partial<Texts<'cancel_order_id' | 'delivery_change_fee'>>

type Payment = Pick<PaymentFields, keyof PaymentFields>

/** The form of an order. An offer adds `offer_amount`. */
export type OrderFormData = PurchaseFields & SenderFields & Payment

/** The change of a door-to-door order that keeps its times. `edit_type` is "1" if it goes to another place. */
export type EditFields = DoorToDoorOfferFormData &
  Texts<'order_id' | 'offer_id' | 'd2d_offer_id' | 'product_id' | 'seller_id' | 'buyer_id'> & { edit_type: '1' | '2' }

declare module '@/core/api/types' {
  interface Contracts {
    [productApi.ORDER]: { fields: OrderFormData; answer: OrderRecord }
    /** `pay_amount` is the new total. Only the difference is charged or given back. */
    [OrdersApi.EDIT_D2D_ORDER_API]: { fields: EditFields & Payment; answer: OrderRecord }
  }
}

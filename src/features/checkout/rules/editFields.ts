import { doorToDoorForm } from '@/features/doorToDoor/rules/doorToDoorForm'
import type { ChangedOrder } from '@/features/purchase/types'
import type { EditFields } from '../types'
import type { Checkout } from './checkout'

/** What the change in place says of a door-to-door order. */
export function editFields(
  { product, settings, doorToDoor }: Checkout,
  order: ChangedOrder,
  buyer_id: string,
): EditFields {
  const before = order.door_to_door_detail
  return {
    ...doorToDoorForm(doorToDoor, product, settings),
    edit_type: before?.d2d_place_id === doorToDoor.D2DAddressPlaceId ? '2' : '1',
    offer_id: '',
    order_id: order.order_id,
    d2d_offer_id: before?.id ?? '',
    product_id: order.product_id,
    seller_id: product.user_id,
    buyer_id,
  }
}

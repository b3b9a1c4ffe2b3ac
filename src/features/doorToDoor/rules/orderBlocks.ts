import { addressLine } from '@/features/delivery/rules/addresses'
import { driverText } from '@/features/delivery/rules/driverText'
import { readSelection } from '@/features/delivery/rules/options'
import type { DeliveryBlock } from '@/features/delivery/types'
import { HOME_DELIVERY_STATUS } from '@/features/orderRecord/rules/orderCodes'
import type { Order, Role } from '@/features/orderRecord/types'

const { ORDER_DELIVERY_DOOR_TO_DOOR, CAR_DELIVERY } = HOME_DELIVERY_STATUS

type Delivered = Pick<Order, 'home_delivery' | 'product' | 'driver' | 'door_to_door_detail'>

/** What a party sees of an order's delivery, for `DeliveryDetails`: what concerns both, and their own end. */
export function orderBlocks(order: Delivered, role: Role): (DeliveryBlock | false)[] {
  const { home_delivery, product, driver, door_to_door_detail: delivery } = order
  if (home_delivery !== ORDER_DELIVERY_DOOR_TO_DOOR && home_delivery !== CAR_DELIVERY) return []
  const isByVan = home_delivery === ORDER_DELIVERY_DOOR_TO_DOOR
  const pickUp = role === 'seller' && product
  const dropOff = role === 'buyer' && delivery
  return [
    { title: 'Driver Details', text: driverText(driver && { ...driver, email: '' }) },
    !!pickUp && {
      title: 'Seller Address',
      text: addressLine(pickUp.d2d_apartment_no, pickUp.d2d_address, pickUp.zipcode),
    },
    !!dropOff && {
      title: 'Your Address',
      text: addressLine(dropOff.dropoff_apartment_no, dropOff.d2d_address, dropOff.d2d_buyer_zipcode),
    },
    !!dropOff && { title: 'Your Mobile', text: dropOff.buyer_mobile },
    { title: 'Delivery item(s)', items: delivery?.items },
    isByVan && {
      title: 'Options',
      options: role === 'seller' ? readSelection(product?.d2d_options) : delivery?.options,
    },
    { title: 'Delivery Time', timing: delivery?.sellerTime },
    isByVan && { title: 'Helper Request', text: delivery?.d2d_helper_option },
  ]
}

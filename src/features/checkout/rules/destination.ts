import { HOME_DELIVERY_STATUS as kinds } from '@/features/orderRecord/rules/orderCodes'
import { homeDelivery } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { ProductDetails } from '@/features/product/types'
import { goesDoorToDoor } from '@/features/purchase/rules/checkoutAmounts'
import type { ShippingAddress } from '@/features/purchase/types'

export const checkYourAddress = 'Please check your address.'
export const choosePickUp = 'Please select Pick Up address.'
export const cannotShip =
  'We apologise for inconvenience. As we cannot provide shipping for selected product currently.'

export const isComplete = ({ name, addressLine1, zipcode, city, state, isZipcodeVerified }: ShippingAddress) =>
  isZipcodeVerified && [name, addressLine1, zipcode, city, state].every((part) => part?.trim())

/** The field `shipping_address` of an order or offer. */
export const shippingAddressOf = (
  to: Pick<ShippingAddress, 'addressLine1' | 'addressLine2' | 'city' | 'state' | 'zipcode'>,
) => `${to.addressLine1} ${to.addressLine2} , ${to.city ?? ''} , ${to.state} - ${to.zipcode}`

/** The city in that field, as its buyer has entered it. Nothing if it names none, or isn't in this zip code's state. */
export function cityIn(shipping_address: string, { state, zipcode }: Pick<ShippingAddress, 'state' | 'zipcode'>) {
  const [, city, end] = / , (\p{L}[\p{L} .'’-]*?) , ([^,]*)$/u.exec(shipping_address) ?? []
  return end === `${state} - ${zipcode}` ? city : undefined
}

/** The field `home_delivery` of a purchase that is delivered. */
export function deliveryKindOf(product: ProductDetails) {
  const isByCar = product.driver === 'car'
  if (goesDoorToDoor(product, { orderType: ORDER_TYPE.DELIVERY })) {
    return isByCar ? kinds.CAR_DELIVERY : kinds.ORDER_DELIVERY_DOOR_TO_DOOR
  }
  const by = homeDelivery(product)?.by
  if (by === 'shop') return kinds.ORDER_DELIVERY_HOME
  if (isByCar) return kinds.CAR_DELIVERY
  return by === 'truck' ? kinds.ORDER_DELIVERY_TRUCK : kinds.AFTER_ORDER
}

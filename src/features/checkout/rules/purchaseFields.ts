import { doorToDoorForm } from '@/features/doorToDoor/rules/doorToDoorForm'
import { homeDelivery } from '@/features/product/rules/deliveryMethods'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { VendorRecord } from '@/features/product/types'
import { chosenPrice, varientOf } from '@/features/purchase/rules/choice'
import { commissionFields } from '@/features/purchase/rules/commission'
import { locationOf } from '@/features/shipping/rules/addresses'
import { twoDecimals } from '@/toolkit/rules/money'
import type { PurchaseFields } from '../types'
import type { Checkout } from './checkout'
import { deliveryKindOf, shippingAddressOf } from './destination'

const { SHIPPING, DELIVERY } = ORDER_TYPE

const vendorFields = (vendor: VendorRecord) => ({
  pickup_address: JSON.stringify(vendor),
  vendor_id: vendor.vendor_id,
  vendor_location: vendor.location,
})

const truckStop = ({ first_name, address_one, address_two, city_name, state_name, zipcode }: VendorRecord) =>
  `${first_name}\n${address_one}${address_two},${city_name},${state_name},${zipcode}`

/** The shop at which it is collected, or from which it is brought. A truck may come from one that the listing doesn't name. */
function placeFields({ product, purchase, isDoorToDoor }: Checkout) {
  const { orderType, pickUpLocation, pickUpLocationFull: depot } = purchase
  if (isDoorToDoor) return {}
  if (orderType === SHIPPING) return { pickup_address: '' }
  if (depot && homeDelivery(product)?.by === 'truck') return vendorFields({ ...depot, location: truckStop(depot) })
  const vendor = product.vendors.find(({ vendor_id }) => vendor_id === pickUpLocation[0])
  return vendor ? vendorFields(vendor) : {}
}

function shippingFields({ product, purchase, amounts }: Checkout) {
  const isShipped = purchase.orderType === SHIPPING
  const ifShipped = (text: string) => (isShipped ? text : '')
  const isNationwide = product.ships === 'nationwide'
  const rate = isShipped && isNationwide && purchase.shippoShippingDetails
  return {
    name: purchase.name,
    shipping_name: ifShipped(purchase.name),
    shipping_address1: ifShipped(purchase.addressLine1),
    shipping_address2: ifShipped(purchase.addressLine2),
    shipping_zipcode: ifShipped(purchase.zipcode),
    shipping_address: ifShipped(shippingAddressOf(purchase)),
    remember_shipping_details: ifShipped(purchase.rememberShippingDetails ? '1' : '0'),
    shipping_charge: isNationwide ? twoDecimals(amounts.shippingAmount) : '0',
    ...(rate && {
      buyer_object_id: rate.buyer_object_id,
      rate_object_id: rate.rate_object_id,
      shipment_id: rate.shipment_id,
    }),
  }
}

function deliveryFields({ product, settings, purchase, home, doorToDoor, isDoorToDoor }: Checkout) {
  if (purchase.orderType !== DELIVERY) return {}
  const home_delivery = deliveryKindOf(product)
  if (isDoorToDoor) return { ...doorToDoorForm(doorToDoor, product, settings), home_delivery }
  const isFree = home.deliveryAmount === '0'
  return {
    home_delivery,
    home_delivery_zipcode: home.zipcode,
    home_delivery_name: home.name,
    home_delivery_location: locationOf(home),
    home_delivery_free: isFree ? '1' : '0',
    ...(!isFree && { home_delivery_charge: twoDecimals(home.deliveryAmount) }),
  }
}

/** What an order or offer says of the purchase. */
export function purchaseFields(checkout: Checkout, buyer_id: string): PurchaseFields {
  const { product, purchase, amounts, fromOffer } = checkout
  const { editDeliverOrderData: changed, promocodeDetails: promo, tax } = purchase
  return {
    ...(changed && { cancel_order_id: changed.order_id, delivery_change_fee: purchase.d2dCancelCharge ?? '' }),
    ...commissionFields(amounts.unitPrice, product.commissionBands),
    product_id: product.product_id,
    seller_id: product.user_id,
    buyer_id,
    item_cost: fromOffer ? purchase.offerAmount : chosenPrice(product, purchase),
    varient: varientOf(product, purchase) ?? '',
    quantity: String(purchase.quantity),
    order_type: purchase.orderType,
    ...placeFields(checkout),
    ...shippingFields(checkout),
    ...deliveryFields(checkout),
    delivery_address: '',
    pickup_fee: amounts.pickUpFee ? twoDecimals(amounts.pickUpFee) : '',
    tax,
    tax_amount: tax && twoDecimals(amounts.taxAmount),
    total_cost: twoDecimals(amounts.orderTotal),
    buyer_paid_amount: '0',
    promocode: promo ? purchase.promocode : '',
    discount_amount: promo?.discount_amount?.replace(/\s/g, '') ?? '',
  }
}

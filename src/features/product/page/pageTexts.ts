import type { Settings } from '@/core/session/rules'
import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { addressText } from '@/toolkit/rules/addressText'
import { counted } from '@/toolkit/rules/shortForms'
import type { IconName } from '@/toolkit/theme/icons'
import {
  flatShipping,
  homeDeliveryPrice,
  offersDelivery,
  offersDoorToDoor,
  offersPickUp,
  offersShipping,
  shipsByCarrier,
} from '../rules/deliveryMethods'
import type { ProductDetails, VendorRecord } from '../types'

function ageOf(posted_ago: string) {
  // Some are finished texts, such as "3 weeks ago".
  if (!/^\d+$/.test(posted_ago)) return posted_ago
  const days = Number(posted_ago)
  return days === 0 ? 'Today' : `${counted(days, 'day')} ago`
}

/** "2 days ago MAPLEWOOD, NJ" */
export const postedText = ({ posted_ago, location }: Pick<ProductDetails, 'posted_ago' | 'location'>) =>
  `${ageOf(posted_ago)} ${location.toUpperCase()}`.trim()

export const vendorAddress = ({ address_one, address_two, city_name, state_name, zipcode }: VendorRecord) =>
  addressText([address_one, address_two, city_name, state_name], zipcode)

/** Without a price until the server has named one. */
function homeDeliveryText(product: ProductDetails, charge: string | null) {
  const price = homeDeliveryPrice(product, charge ?? '')
  if (!price) return 'Home Delivery'
  return `Home Delivery for ${price === '0' ? 'Free' : `$${price}`}`
}

function doorToDoorText({ driver, car_delivery_price }: ProductDetails, settings: Settings | null) {
  const least = driver === 'car' ? car_delivery_price : settings?.d2d_minimum_delivery_amount
  return `Door to Door Local Home Delivery available${least ? ` from $${least}` : '.'}`
}

function shippingText(product: ProductDetails) {
  const byCarrier = shipsByCarrier(product)
  const rates = byCarrier && product.shippoDetail?.minimum_shipping_price ? product.shippoDetail : null
  const flat = flatShipping(product)

  return [
    `Ships from ${rates ? `${rates.shippo_city}, ${rates.shippo_state}` : product.location}`,
    Number(flat) > 0 && `for $${flat}`,
    rates && `from $${rates.minimum_shipping_price}`,
    byCarrier && product.shipsFree && 'for Free',
  ]
    .filter(Boolean)
    .join(' ')
}

interface DeliveryLine {
  icon: IconName
  text: string
  helpPage?: string
}

/** One line for each way in which a product can reach its buyer. `charge` is the shops' for a home delivery. */
export function deliveryLines(product: ProductDetails, settings: Settings | null, charge: string | null) {
  const { MAKE_OFFER_DOOR_TO_DOOR_HELP, PICK_UP_HELP } = HELP_PAGE_IDS
  const lines: DeliveryLine[] = []

  if (offersDoorToDoor(product, settings)) {
    const icon = product.driver === 'car' ? 'car' : 'truck-delivery'
    lines.push({ icon, text: doorToDoorText(product, settings), helpPage: MAKE_OFFER_DOOR_TO_DOOR_HELP })
  } else if (offersDelivery(product, settings)) {
    lines.push({ icon: 'truck-delivery', text: homeDeliveryText(product, charge) })
  }

  if (offersPickUp(product, settings)) {
    lines.push({ icon: 'building-store', text: 'Pickup from preferred vicinora locations', helpPage: PICK_UP_HELP })
  }
  if (offersShipping(product, settings)) {
    lines.push({ icon: 'package', text: shippingText(product), helpPage: PICK_UP_HELP })
  }
  return lines
}

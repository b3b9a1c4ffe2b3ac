import { configVicinora } from '@/core/config'
import type { Settings } from '@/core/session/rules'
import type { DeliveryChargeRecord, ProductDetails } from '../types'
import { ORDER_TYPE } from './orderType'

const { SHIPPING, PICKUP, DELIVERY } = ORDER_TYPE

export type OrderType = typeof SHIPPING | typeof PICKUP | typeof DELIVERY

export const offersShipping = ({ ships }: ProductDetails, settings: Settings | null) =>
  !!settings?.hasShipping && ships !== null

/** Whether a carrier's rate prices its shipping. Older listings name a flat price. */
export const shipsByCarrier = ({ phase }: Pick<ProductDetails, 'phase'>) => phase === '2.0' || phase === '3.0'

/** Whether its buyer pays what a carrier asks. */
export const needsRate = (product: Pick<ProductDetails, 'ships' | 'phase' | 'shipsFree'>) =>
  product.ships === 'nationwide' && shipsByCarrier(product) && !product.shipsFree

/** A listing of before the carriers: its seller ships it, and is paid the shipping price that they have named. */
export const hasFlatShipping = ({ phase }: Pick<ProductDetails, 'phase'>) => phase === '1.4' || phase === '1.5'

/** The price of shipping in a listing of before the carriers. Empty for all others. */
export const flatShipping = (product: Pick<ProductDetails, 'phase' | 'shipping'>) =>
  hasFlatShipping(product) ? product.shipping : ''

export const offersPickUp = ({ vendors }: ProductDetails, settings: Settings | null) =>
  !!settings?.hasDropOff && vendors.length > 0

/** Whether Vicinora's own drivers would bring it, by van or by car, in a build that has them. */
export const isListedDoorToDoor = ({ driver }: Pick<ProductDetails, 'driver'>) =>
  configVicinora.vicinora_d2d_available && driver !== null

/** Door-to-door delivery is offered even before the seller has given an address: the buyer can ask for it. */
export const offersDoorToDoor = (product: ProductDetails, settings: Settings | null) =>
  !!settings?.hasDoorToDoor && isListedDoorToDoor(product)

/** Who else brings it home: one of its drop-off points or a truck. Null if nobody does. */
export function homeDelivery({ vendors, goesByTruck }: ProductDetails) {
  const allowing = (code: string) => vendors.filter(({ delivery_allowed }) => delivery_allowed === code)
  const [toHomes, byTruck] = [allowing('1'), allowing('2')]
  if (goesByTruck) return { by: 'truck' as const, vendors: byTruck.length ? byTruck : toHomes }
  return toHomes.length ? { by: 'shop' as const, vendors: toHomes } : null
}

/** What the shops ask for bringing something home: "0" is free. */
export const readDeliveryCharge = ({ delivery_charge, free_delivery }: DeliveryChargeRecord) =>
  Number(free_delivery) === 1 ? '0' : String(delivery_charge)

/** What a home delivery costs: the `shopsCharge`, as `getDeliveryCharge` gives it, or the seller's own price for a truck. */
export const homeDeliveryPrice = (
  product: Pick<ProductDetails, 'goesByTruck' | 'delivery_price'> | null | undefined,
  shopsCharge: string,
) => (product?.goesByTruck ? product.delivery_price : shopsCharge)

export function offersDelivery(product: ProductDetails, settings: Settings | null) {
  const by = homeDelivery(product)?.by
  return by === 'truck' || (by === 'shop' && offersPickUp(product, settings)) || offersDoorToDoor(product, settings)
}

const methods = [
  { name: 'Shipping', orderType: SHIPPING, isOffered: offersShipping },
  { name: 'Pick Up', orderType: PICKUP, isOffered: offersPickUp },
  { name: 'Delivery', orderType: DELIVERY, isOffered: offersDelivery },
]

/** The ways in which a product can reach its buyer, in the order in which they are offered. */
export const deliveryMethods = (
  product: ProductDetails,
  settings: Settings | null,
): { name: string; orderType: OrderType }[] =>
  methods
    .filter(({ isOffered }) => settings && isOffered(product, settings))
    .map(({ name, orderType }) => ({ name, orderType }))

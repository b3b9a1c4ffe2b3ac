/** What an order's page offers to each party. The gates of cancelling are in `mayCancel`. */
import { configVicinora } from '@/core/config'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import type { Order, Role } from '../types'
import { isWithoutDriver, mayCancel, mayCancelDelivery, mayChangeDelivery, type OrderState } from './mayCancel'
import { ORDER_STATUS_NAME as status, HOME_DELIVERY_STATUS as delivery } from './orderCodes'
import { arrivedStatuses, isDoorToDoor, type OrderKind } from './orderStatus'

type ShownOrder = OrderKind & OrderState & Pick<Order, 'private_vendor'>

/** Deliveries that go from a drop-off point, or by car, to an address that the order itself holds. */
const toTheHome: string[] = [
  delivery.AFTER_ORDER,
  delivery.AFTER_ORDER_REFUND,
  delivery.ORDER_DELIVERY_HOME,
  delivery.ORDER_DELIVERY_TRUCK,
  delivery.CAR_DELIVERY,
]

/** Deliveries for which the seller brings nothing to a drop-off point. */
const fromTheSeller: string[] = [delivery.ORDER_DELIVERY_TRUCK, delivery.CAR_DELIVERY]

function showsDropOff({ order_type, home_delivery }: OrderKind, role: Role) {
  // Once it is brought to the buyer's home, the place concerns only the seller.
  if (order_type === ORDER_TYPE.PICKUP) return !home_delivery || role === 'seller'
  return order_type === ORDER_TYPE.DELIVERY && role === 'seller' && !fromTheSeller.includes(home_delivery)
}

/** Which of its places an order or offer shows a party. */
export const shownPlaces = (order: OrderKind, role: Role) => ({
  homeAddress: role === 'buyer' && order.order_type !== ORDER_TYPE.SHIPPING && toTheHome.includes(order.home_delivery),
  dropOff: showsDropOff(order, role),
})

/** Which of the page's controls and blocks a party has. */
export function orderRules(order: ShownOrder, role: Role) {
  const { order_status, private_vendor } = order
  const isBuyer = role === 'buyer'
  const { vicinora_d2d_available } = configVicinora
  return {
    cancel: mayCancel(order, role),
    cancelDelivery: mayCancelDelivery(order, role),
    editDelivery: isBuyer && vicinora_d2d_available && mayChangeDelivery(order),
    dispute: isBuyer,
    review: vicinora_d2d_available && arrivedStatuses.includes(order_status),
    readyForPickUp: !isBuyer && private_vendor === '1' && order_status === status.PENDING_DROPOFF,
    handOver: !isBuyer && isWithoutDriver(order),
    cancelledDeliveryNote: isBuyer && order_status === status.DELIVERY_CANCELLED,
    ...shownPlaces(order, role),
  }
}

const whileDriving: string[] = [
  status.DRIVER_ASSIGNED,
  status.DRIVER_ON_THE_WAY_TO_PICKUP,
  status.DRIVER_PICKUP_IN_PROGRESS,
  status.DRIVER_ON_THE_WAY_TO_DROPOFF,
  status.DRIVER_DROPOFF_IN_PROGRESS,
]

const atTheShop: Record<Role, string[]> = {
  seller: [status.PENDING_DROPOFF, status.PENDING_PICKUP],
  buyer: [status.PENDING_PICKUP],
}

/** The hand-over for which a party needs its code now. A driver picks up where a seller would have dropped off. */
export function handOverOf(order: OrderKind & Pick<Order, 'order_status'>, role: Role): 'PickUp' | 'DropOff' | null {
  if (isDoorToDoor(order) && whileDriving.includes(order.order_status)) return role === 'seller' ? 'PickUp' : 'DropOff'
  if (order.order_type !== ORDER_TYPE.PICKUP || !atTheShop[role].includes(order.order_status)) return null
  return role === 'seller' ? 'DropOff' : 'PickUp'
}

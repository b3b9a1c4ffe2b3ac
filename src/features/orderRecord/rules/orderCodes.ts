import { badges } from '@/toolkit/rules/statusRow'

export const ORDER_STATUS_NAME = {
  PENDING_IN_AIR: '1',
  CANCEL: '2',
  PENDING_DROPOFF: '3',
  PENDING_PICKUP: '4',
  PICKUP_FAILED: '5',
  PICKUP_COMPLETE: '6',
  PENDING_SHIPPING: '7',
  SHIPPED: '8',
  ORDER_COMPLETE: '9',
  IN_DELIVERY: '10',
  DELIVERED: '11',
  REFUND: '12',
  REJECT_TO_HOLD_PACKAGE: '13',
  DISPUTE_IN_PROGRESS: '14',
  DISPUTE_STATUS_REFUND_TO_BUYER: '15',
  DISPUTE_RESOLVED_PAID_TO_SELLER: '16',
  CANCELLED_BY_VICINORA_ADMIN: '17',
  CANCELLED_DROPOFF_FAILED: '18',
  SHIPPING_COMPLETE: '19',
  SHIPPING_FAILED: '20',
  PARTIAL_REFUND: '21',
  DRIVER_ASSIGNMENT_IN_PROGRESS: '22',
  DRIVER_ASSIGNED: '23',
  DRIVER_ON_THE_WAY_TO_PICKUP: '24',
  DRIVER_PICKUP_IN_PROGRESS: '25',
  DRIVER_ON_THE_WAY_TO_DROPOFF: '26',
  DRIVER_DROPOFF_IN_PROGRESS: '27',
  DRIVER_DELIVERY_COMPLETE: '28',
  DRIVER_PICKUP_FAILED: '29',
  DRIVER_DROPOFF_FAILED: '30',
  DRIVER_CANCELLED: '31',
  DELIVERY_CANCELLED: '32',
  SHIPPING_ON_HOLD: '33',
} as const

export const ORDER_STATUS = badges(ORDER_STATUS_NAME, {
  PENDING_IN_AIR: ['Pending in Air', 'waiting'],
  CANCEL: ['Cancel', 'bad'],
  PENDING_DROPOFF: ['Pending Dropoff', 'waiting'],
  PENDING_PICKUP: ['Pending Pickup', 'waiting'],
  PICKUP_FAILED: ['Pickup Failed', 'bad'],
  PICKUP_COMPLETE: ['Pickup Complete', 'good'],
  PENDING_SHIPPING: ['Pending Shipping', 'waiting'],
  SHIPPED: ['In Shipping', 'good'],
  ORDER_COMPLETE: ['Order Complete', 'good'],
  IN_DELIVERY: ['In delivery', 'moving'],
  DELIVERED: ['Delivered', 'good'],
  REFUND: ['Refund', 'moving'],
  REJECT_TO_HOLD_PACKAGE: ['Reject to hold package', 'bad'],
  DISPUTE_IN_PROGRESS: ['Dispute in progress', 'special'],
  DISPUTE_STATUS_REFUND_TO_BUYER: ['Dispute Status- Refund to Buyer', 'special'],
  DISPUTE_RESOLVED_PAID_TO_SELLER: ['Dispute Resolved - Paid to Seller', 'special'],
  CANCELLED_BY_VICINORA_ADMIN: ['Cancelled By Vicinora Admin', 'special'],
  CANCELLED_DROPOFF_FAILED: ['Cancelled Dropoff Failed', 'special'],
  SHIPPING_COMPLETE: ['Shipping Complete', 'special'],
  SHIPPING_FAILED: ['Shipping Failed', 'special'],
  PARTIAL_REFUND: ['Partial Refund', 'moving'],
  DRIVER_ASSIGNMENT_IN_PROGRESS: ['DRIVER ASSIGNMENT IN PROGRESS', 'good'],
  DRIVER_ASSIGNED: ['DRIVER ASSIGNED', 'good'],
  DRIVER_ON_THE_WAY_TO_PICKUP: ['DRIVER ON THE WAY TO PICKUP', 'good'],
  DRIVER_PICKUP_IN_PROGRESS: ['DRIVER PICKUP IN PROGRESS', 'good'],
  DRIVER_ON_THE_WAY_TO_DROPOFF: ['DRIVER ON THE WAY TO DROPOFF', 'good'],
  DRIVER_DROPOFF_IN_PROGRESS: ['DRIVER DROPOFF IN PROGRESS', 'good'],
  DRIVER_DELIVERY_COMPLETE: ['DRIVER DELIVERY COMPLETE', 'good'],
  DRIVER_PICKUP_FAILED: ['DRIVER PICKUP FAILED', 'good'],
  DRIVER_DROPOFF_FAILED: ['DRIVER DROPOFF FAILED', 'good'],
  DRIVER_CANCELLED: ['DRIVER CANCELLED', 'good'],
  DELIVERY_CANCELLED: ['DELIVERY CANCELLED', 'special'],
  SHIPPING_ON_HOLD: ['SHIPPING ON HOLD', 'special'],
})

/** Held in `home_delivery`, which is empty while an order has no delivery. */
export const HOME_DELIVERY_STATUS = {
  AFTER_ORDER: '1',
  AFTER_ORDER_REFUND: '2',
  ORDER_DELIVERY_HOME: '3',
  ORDER_DELIVERY_TRUCK: '4',
  ORDER_DELIVERY_DOOR_TO_DOOR: '5',
  CAR_DELIVERY: '6',
} as const

export const REFUND_STATUS = { NO_REFUND: '0', PARTIAL_REFUND: '1', FULL_REFUND: '2' } as const

export const TIP_STATUS = { NOT_YET: '0', GIVEN: '1', DECLINED: '2' } as const

/** All but `REFUND` add to what the buyer pays. */
export const EXTRA_CHARGE_TYPE = { AFTER_START: '2', DRIVER_ACCEPTED: '3', EXTRA_CHARGE: '4', REFUND: '5' } as const

export const ORDER_FILTER_STATUS = {
  All: '',
  Pending: '1',
  Failed: '2',
  Disputed: '3',
  Cancelled: '4',
  Complete: '5',
} as const

export const ORDER_FILTER = [
  { status: ORDER_FILTER_STATUS.All, name: 'All' },
  { status: ORDER_FILTER_STATUS.Pending, name: 'Pending ' },
  { status: ORDER_FILTER_STATUS.Failed, name: 'Failed' },
  { status: ORDER_FILTER_STATUS.Disputed, name: 'Disputed' },
  { status: ORDER_FILTER_STATUS.Cancelled, name: 'Cancelled' },
  { status: ORDER_FILTER_STATUS.Complete, name: 'Complete ' },
]

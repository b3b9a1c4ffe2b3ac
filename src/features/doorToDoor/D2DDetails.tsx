import { DeliveryDetails } from '@/features/delivery/DeliveryDetails'
import type { Order, Role } from '@/features/orderRecord/types'
import { orderBlocks } from './rules/orderBlocks'

/** The cards of an order that goes by van or car. Nothing for any other. */
export const D2DDetails = ({ order, role }: { order: Order; role: Role }) => (
  <DeliveryDetails blocks={orderBlocks(order, role)} />
)

import type { Feature } from '../../feature'
import { bookingEndpoint } from './bookings'
import { cancelBookingEndpoint } from './cancelBooking'
import { deliveryRecordEndpoint } from './deliveryRecord'
import { demoBookings } from './demoBookings'

/** A booking is an order without a product: its table, its log and the console's buttons are those of orders. */
export const onDemandDelivery: Feature = {
  seeds: [demoBookings],
  endpoints: [bookingEndpoint, deliveryRecordEndpoint, cancelBookingEndpoint],
}

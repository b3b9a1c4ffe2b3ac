/*
 * Plants Amara's demo deliveries, from one just booked to one cancelled. They go through `book`
 * and `cancelBooking` like those of the endpoints, so their prices, payments and refunds come
 * about by the same rules. Each story gives the door to fetch from, the age of the order and the
 * steps it has taken since.
 */
import { ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import type { Seed } from '../../storage/seed'
import { ago, day } from '../../time'
import { goesTo, hasWaited, live, type Step } from '../orders/demo/steps'
import { demoCards } from '../payments/demoCards'
import { chargeLater } from '../payments/takePayment'
import { tillOf } from '../payments/till'
import { demoDoor, demoRequest } from '../product/demo/demoRequest'
import { book } from './bookings'
import { cancelBooking } from './cancelBooking'

const { DRIVER_ASSIGNED, DRIVER_DELIVERY_COMPLETE } = ORDER_STATUS_NAME

/**
 * Fixed, so that tests can name a delivery by its stage.
 */
export const demoBookingIds = { fresh: '7101', assigned: '7102', arrived: '7103', cancelled: '7104' }

const stories = [
  { order_id: demoBookingIds.fresh, from: 'marta', daysAgo: 0.2, steps: [] },
  { order_id: demoBookingIds.assigned, from: 'ingrid', daysAgo: 1.1, steps: [goesTo(DRIVER_ASSIGNED)] },
  { order_id: demoBookingIds.arrived, from: 'henry', daysAgo: 9, steps: [goesTo(DRIVER_DELIVERY_COMPLETE), hasWaited] },
  { order_id: demoBookingIds.cancelled, from: 'priya', daysAgo: 17, steps: [goesTo(DRIVER_ASSIGNED), cancelBooking] },
] as const satisfies { steps: readonly Step[]; [more: string]: unknown }[]

/** What Amara has had fetched from neighbours. */
export const demoBookings: Seed = {
  name: 'on-demand deliveries',
  after: [demoCards],
  plant(db) {
    const books = tillOf(db)
    for (const { order_id, from, daysAgo, steps } of stories) {
      // Sets the delivery two to three days after its order: one placed 1.1 days ago is due in 3 -
      // 2 = 1 day, and one placed 9 days ago was due 6 days ago.
      const request = demoRequest(db, demoDoor(from), 'amara', { inDays: 3 - Math.ceil(daysAgo) })
      const order = book(db, request, (bill) => chargeLater(books, { ...bill, user_id: request.buyer_id }), {
        order_id,
        create_at: ago(daysAgo * day),
      })
      live(books, order, steps)
    }
  },
}

/** A home delivery that is added to an order which was placed for pick-up. */
import { HOME_DELIVERY_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { amountToPay, isFree } from '@/features/shipping/rules/addedDelivery'
import { toCents } from '@/toolkit/rules/money'
import { moveOrder, type Books } from './moveOrder'
import type { StoredOrder } from './orders'

type HomeAddress = Record<`home_delivery_${'name' | 'location' | 'zipcode'}`, string>
type Price = Parameters<typeof amountToPay>[0]

/** What the buyer pays for it, tax included. */
export const centsFor = (price: Price) => toCents(Number(amountToPay(price)))

/** Enters one that has been paid for. */
export const keepHomeDelivery = (books: Books, order: StoredOrder, address: HomeAddress, price: Price) =>
  moveOrder(books, order, {
    by: 'buyer',
    note: 'The buyer added a home delivery.',
    changes: {
      ...address,
      home_delivery: HOME_DELIVERY_STATUS.AFTER_ORDER,
      home_delivery_free: isFree(price) ? '1' : '0',
      home_delivery_charge: centsFor(price),
    },
  })

/*
 * Spoils the sample payments in one way for each case and expects moneyFaults to notice. Every
 * change is made within a transaction that ends by throwing, so the next case starts from the same
 * data.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { moneyFaults } from './moneyFaults'
import { startTestBackend, type TestBackend } from './testing'

// What all other tests of requests do is checked when their back-end closes.
let backend: TestBackend
beforeAll(async () => void (backend = await startTestBackend()))
afterAll(() => backend.close())

/**
 * A subquery for the lowest payment id of a type, refunds aside, so that the cases needn't name
 * ids.
 */
const oneOf = (type: string) => `(SELECT min(payment_id) FROM payment WHERE refund_of IS NULL AND type = '${type}')`

test.each([
  ['a charge for nothing', `DELETE FROM order_payment WHERE payment_id = ${oneOf('order')}`],
  ['a charge that nobody reads of', `UPDATE payment SET amount = 1 WHERE payment_id = ${oneOf('order')}`],
  ['a refund that its payer doesn’t read of', 'UPDATE payment_charge SET refunded = refunded + 1'],
  ['an order at another price', "UPDATE orders SET pay_amount = pay_amount + 1 WHERE order_id = '7001'"],
  ['a deal at another price', "UPDATE deal_purchase_line SET buyer_cents = 1 WHERE order_id = '55001'"],
  ['a fee for another item', `UPDATE payment SET paid_for = 'other' WHERE payment_id = ${oneOf('job')}`],
  ['a free subscription', "UPDATE payment SET paid_for = 'other' WHERE type = 'subscription'"],
  ['a free boost', "UPDATE payment SET paid_for = 'other' WHERE type = 'boost'"],
  ['a free share', "UPDATE payment SET paid_for = 'other' WHERE type = 'community'"],
])('%s is found', (_, change) => {
  const { db } = backend
  const undo = new Error()
  expect(() =>
    db.transaction(() => {
      db.run(change)
      // If no fault is found, this throws an error other than undo, and the outer expectation
      // fails too.
      expect(moneyFaults(db)).not.toEqual([])
      throw undo
    }),
  ).toThrow(undo)
  // Proves that the change was rolled back; a leftover fault would let later cases pass wrongly.
  expect(moneyFaults(db)).toEqual([])
})

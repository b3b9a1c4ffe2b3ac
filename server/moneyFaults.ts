import { purchaseStatus } from '@/features/deals/rules/codes'
import { constTypes } from '@/toolkit/rules/vocabulary'
import type { Database } from './storage/database'

/**
 * What doesn't add up between the payment provider's charges, the payments that people see in their list, and the things
 * that these have bought. One line for each fault, and none if all is well.
 */
const checks: Record<string, string> = {
  'a charge without its one payment': `
    SELECT charge.id FROM payment_charge AS charge LEFT JOIN payment
      ON charge = charge.id AND refund_of IS NULL AND user_id = payer AND payment.amount = charge.amount
    GROUP BY charge.id HAVING count(payment_id) <> 1`,

  'a payment that charged nothing': `
    SELECT payment_id FROM payment WHERE charge NOT IN (SELECT id FROM payment_charge)`,

  'refunds that differ from what the provider gave back, or exceed the charge': `
    SELECT charge.id FROM payment_charge AS charge LEFT JOIN payment ON charge = charge.id AND refund_of IS NOT NULL
    GROUP BY charge.id HAVING total(payment.amount) <> refunded OR refunded > charge.amount`,

  'an order that has kept another amount than it tells': `
    SELECT order_id FROM orders LEFT JOIN order_payment USING (order_id) LEFT JOIN kept USING (payment_id)
    WHERE purpose IS NULL OR purpose IN ('order', 'extra')
    GROUP BY order_id HAVING total(cents) <> pay_amount - refund_amount
      + (SELECT total(iif(type = '${constTypes.EXTRA_CHARGE_TYPE.REFUND}', -amount, amount)) FROM order_extra_charge AS extra
         WHERE extra.order_id = orders.order_id AND user_id = buyer_id)`,

  'a tip that was not paid as it was given': `
    SELECT order_id FROM orders LEFT JOIN order_payment USING (order_id) LEFT JOIN kept USING (payment_id)
    GROUP BY order_id HAVING total(iif(purpose = 'tip', cents, 0)) <> buyer_tip`,

  'a deal that was sold at another amount than was charged': `
    SELECT order_id FROM deal_purchase JOIN deal_purchase_line USING (order_id) LEFT JOIN kept USING (payment_id)
    GROUP BY order_id
    HAVING ifnull(cents, 0) <> iif(deals_order_status = '${purchaseStatus.canceled}', 0, sum(quantity * buyer_cents))`,
}

const kept = `
  WITH kept AS (
    SELECT payment_id, amount - (SELECT total(amount) FROM payment WHERE refund_of = paid.payment_id) AS cents
    FROM payment AS paid WHERE refund_of IS NULL
  )`

export const moneyFaults = (db: Database): string[] =>
  Object.entries(checks).flatMap(([fault, query]) =>
    db.all<Record<string, string>>(`${kept} ${query}`).map((row) => `${fault}: ${Object.values(row).join()}`),
  )

/*
 * Compares charges, payments and purchases in SQL and returns a line of text for each row that a
 * check finds. moneyFaults puts the shared views before each query and runs it; the query must
 * return a column called id, and its key becomes the message. The view paid leaves refunds out as
 * rows and subtracts them instead: a payment of 1000 with refunds of 300 and 200 has kept 500.
 * kept_for adds this up by purpose for each order. Its total() gives 0 rather than null where
 * nothing was paid, so that the comparisons with <> still find such orders.
 */
import { purchaseStatus } from '@/features/deals/rules/codes'
import { EXTRA_CHARGE_TYPE, HOME_DELIVERY_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { storedKinds } from './features/content/kinds'
import type { Database } from './storage/database'

/** The things whose category can have a fee, by what the list of payments calls it. */
const withFee = { listing: 'product', job: 'job', event: 'event', founding: 'community' }

/**
 * One SELECT for each entry above, such as "SELECT 'job' AS type, job_id AS id, paid_id FROM job",
 * so each table needs a paid_id and an id column named after itself. The checks use the rows in
 * both directions. A payment of such a type is at fault if its item exists but names another
 * payment; if the item is gone, the payment passes. An item that names payment 9 is at fault
 * unless payment 9 has its type and was paid for its id. An item with an empty paid_id is passed
 * over by that second check.
 */
const feeItems = Object.entries(withFee)
  .map(([type, table]) => `SELECT '${type}' AS type, ${table}_id AS id, paid_id FROM ${table}`)
  .join(' UNION ALL ')

/**
 * One SELECT for each stored kind, with the table and column names put into the SQL as they stand.
 * All must give the same three columns for UNION ALL. The checks of boosts depend on these rows: a
 * payment for a boost passes if its item has a boost, or if its payer owns no item of that id. A
 * boost is joined by kind and id, so one whose item is gone isn't reported. Any other needs a
 * payment, or an owner who has a subscription row or a deleted account.
 */
const owners = Object.entries(storedKinds)
  .map(
    ([kind, { table, id, owner }]) => `SELECT '${kind}' AS kind, ${id} AS item_id, ${owner} AS user_id FROM ${table}`,
  )
  .join(' UNION ALL ')

/** Whether a payment for a share went to this community. What it asks for may have changed since. */
const isFeeOf = "paid.name LIKE '% in ' || group_name"

/** What each check looks at: payments with the cents that were not given back, and the sums of each order's. */
const views = `
  WITH paid AS (
    SELECT *, amount - (SELECT total(amount) FROM payment AS back WHERE back.refund_of = payment.payment_id) AS kept
    FROM payment WHERE refund_of IS NULL
  ),
  kept_for AS (
    SELECT order_id, total(kept) FILTER (WHERE purpose IN ('order', 'extra')) AS itself,
      total(kept) FILTER (WHERE purpose = 'homeDelivery') AS added_delivery,
      total(kept) FILTER (WHERE purpose = 'tip') AS tip,
      total(kept) FILTER (WHERE purpose = 'sellersExtra') AS sellers_extra
    FROM orders LEFT JOIN order_payment USING (order_id) LEFT JOIN paid USING (payment_id) GROUP BY order_id
  ),
  extra AS (
    SELECT order_id, user_id, total(iif(type = '${EXTRA_CHARGE_TYPE.REFUND}', -amount, amount)) AS cents
    FROM order_extra_charge GROUP BY order_id, user_id
  ),
  fee_item AS (${feeItems}),
  owner AS (${owners})`

/** Each finds the ids of what is wrong in its way. */
const checks: Record<string, string> = {
  'This charge is not one payment of the same person and amount': `
    SELECT charge.id FROM payment_charge AS charge
    LEFT JOIN paid ON charge = charge.id AND user_id = payer AND paid.amount = charge.amount
    GROUP BY charge.id HAVING count(payment_id) <> 1`,

  'This payment charged nothing': `
    SELECT payment_id AS id FROM payment WHERE charge NOT IN (SELECT id FROM payment_charge)`,

  'Of this charge another amount was given back than its payer reads, or more than was taken': `
    SELECT charge.id FROM payment_charge AS charge LEFT JOIN payment ON charge = charge.id AND refund_of IS NOT NULL
    GROUP BY charge.id HAVING total(payment.amount) <> refunded OR refunded > charge.amount`,

  'This payment belongs to nothing that was bought': `
    SELECT payment_id AS id FROM paid WHERE NOT CASE
      WHEN type IN ('order', 'delivery', 'home delivery', 'extra charge', 'tip') THEN
        EXISTS (SELECT 1 FROM order_payment AS own WHERE own.payment_id = paid.payment_id AND order_id = paid_for)
      WHEN type = 'deal' THEN
        EXISTS (SELECT 1 FROM deal_purchase AS own WHERE own.payment_id = paid.payment_id AND order_id = paid_for)
      WHEN type = 'subscription' THEN
        EXISTS (SELECT 1 FROM subscription AS own WHERE own.user_id = paid.user_id AND subscription_id = paid_for)
        OR EXISTS (SELECT 1 FROM user WHERE user.user_id = paid.user_id AND deleted_at IS NOT NULL)
      WHEN type IN (SELECT type FROM fee_item) THEN
        NOT EXISTS (SELECT 1 FROM fee_item WHERE type = paid.type AND id = paid_for AND paid_id <> payment_id)
      WHEN type IN ('boost', 'promotion') THEN
        EXISTS (SELECT 1 FROM boost WHERE item_id = paid_for)
        OR NOT EXISTS (SELECT 1 FROM owner WHERE item_id = paid_for AND owner.user_id = paid.user_id)
      WHEN type = 'community' THEN EXISTS (SELECT 1 FROM community WHERE ${isFeeOf})
    END`,

  'This order has kept another amount than it tells': `
    SELECT orders.order_id AS id FROM orders JOIN kept_for USING (order_id)
    LEFT JOIN extra ON extra.order_id = orders.order_id AND user_id = buyer_id
    WHERE itself <> pay_amount - refund_amount + ifnull(cents, 0) OR tip <> buyer_tip
      OR added_delivery <> iif(home_delivery = '${HOME_DELIVERY_STATUS.AFTER_ORDER}', home_delivery_charge, 0)`,

  'This order’s seller has paid other extra charges than it tells': `
    SELECT orders.order_id AS id FROM orders JOIN kept_for USING (order_id)
    LEFT JOIN extra ON extra.order_id = orders.order_id AND user_id = seller_id
    WHERE sellers_extra <> ifnull(cents, 0)`,

  'This purchase of a deal has kept another amount than its vouchers cost': `
    SELECT order_id AS id FROM deal_purchase JOIN deal_purchase_line USING (order_id) LEFT JOIN paid USING (payment_id)
    GROUP BY order_id
    HAVING ifnull(kept, 0) <> iif(deals_order_status = '${purchaseStatus.canceled}', 0, sum(quantity * buyer_cents))`,

  'The fee that this item names was not paid for it': `
    SELECT id FROM fee_item WHERE paid_id <> ''
      AND NOT EXISTS (SELECT 1 FROM paid WHERE payment_id = paid_id AND type = fee_item.type AND paid_for = id)`,

  'This subscription was never paid': `
    SELECT subscription_id AS id FROM subscription WHERE subscription_id NOT IN (SELECT paid_for FROM paid)`,

  'This boost was neither paid nor a member’s free one': `
    SELECT item_id AS id FROM boost JOIN owner USING (kind, item_id)
    WHERE item_id NOT IN (SELECT paid_for FROM paid WHERE type IN ('boost', 'promotion'))
      AND user_id NOT IN (SELECT user_id FROM subscription UNION SELECT user_id FROM user WHERE deleted_at IS NOT NULL)`,

  'This item is in a community without having paid for that': `
    SELECT item_id AS id FROM community_share JOIN community USING (community_id)
    WHERE share_cents > 0 AND NOT EXISTS (
      SELECT 1 FROM paid WHERE type = 'community' AND paid_for = item_id AND ${isFeeOf})`,
}

/**
 * What doesn't add up between the payment provider's charges, the payments that people read in their list, and the things
 * that were bought with them. One line for each fault, and none if all is well.
 */
export const moneyFaults = (db: Database): string[] =>
  Object.entries(checks).flatMap(([fault, query]) =>
    db.all<{ id: string }>(`${views} ${query}`).map(({ id }) => `${fault}: ${id}`),
  )

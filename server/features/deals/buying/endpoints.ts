/*
 * Takes a purchase of vouchers from its price to its end. Calculation and purchase both go through
 * priceVouchers, so they refuse the same choices and add up the same stored prices. A purchase is
 * stored, then paid, then announced. Whatever comes later starts from ownPurchase, which refuses
 * an order of somebody else before anything is read or changed.
 */
import { DEALS_APIS } from '@/core/api/endpoints'
import { purchaseStatus } from '@/features/deals/rules/codes'
import { mostAtOnce } from '@/features/deals/rules/quantities'
import { counted } from '@/toolkit/rules/shortForms'
import { amountText } from '../../../api/amountText'
import { done, refuse } from '../../../api/answers'
import { signedIn } from '../../../api/endpoints'
import { id, json, list, record, unread, whole } from '../../../api/fields'
import { paying } from '../../payments/paying'
import { priceHasChanged, takePayment } from '../../payments/takePayment'
import { tellOfPurchase } from './notices'
import { priceVouchers, sumOf } from './priceVouchers'
import { purchaseRecord } from './purchaseRecord'
import { addPurchase, cancelPurchase, dealOf, notePayment, ownPurchase, redeem, vouchersOf } from './purchases'

/**
 * Bounds a single line, not the order: up to mostOptions lines may each ask for this many.
 */
const quantity = whole(1, mostAtOnce)
const mostOptions = 50

const purchaseForm = {
  deals_id: id,
  'option_id[]': list(id, mostOptions),
  'option_quantity[]': list(quantity, mostOptions),
  // Names and prices are those of the deal.
  ...unread('quantity', 'buyer_amount', 'seller_amount', 'vicinora_amount', 'seller_id', 'buyer_id', 'option_name[]'),
  ...unread('reg_price[]', 'buyer_paid_amount[]', 'option_vicinora_amount[]', 'option_seller_amount[]'),
  ...unread('discount_per[]'),
}

/** What is given back is known here. */
const cancellation = {
  order_id: id,
  ...unread('quantity', 'cancel_reason', 'refund_amount', 'deals_order_status'),
}

export const buyingEndpoints = [
  signedIn(
    DEALS_APIS.optionCalculation,
    { deals_id: id, sel_option: json(list(record({ option_id: id, quantity }), mostOptions)) },
    ({ db, fields, user }) => {
      const { deal, lines } = priceVouchers(db, fields.deals_id, fields.sel_option, user.user_id)
      const { deals_id, user_id } = deal
      // sumOf multiplies by the quantity. Two vouchers at 4000 cents regular, 2500 for the buyer
      // and 2000 for the seller give a total of 5000, of which 4000 is the seller's and 1000
      // remains, with 3000 saved.
      const total = sumOf(lines, ({ buyer }) => buyer)
      const seller = sumOf(lines, ({ seller }) => seller)
      return {
        data: lines.map(({ option, quantity, regular, buyer }) => ({
          deals_id,
          option_title: option.option_title,
          buyer_quantity: String(quantity),
          reg_amount: amountText(regular * quantity),
          buyer_paid_amount: amountText(buyer * quantity),
          discount_percentage: option.discount_percentage,
        })),
        user_id,
        deals_id,
        total_quantity: String(lines.reduce((sum, { quantity }) => sum + quantity, 0)),
        total_amount: amountText(total),
        total_seller_amount: amountText(seller),
        total_vicinora_amount: amountText(total - seller),
        pay_amount: amountText(total),
        total_save_amount: amountText(sumOf(lines, ({ regular, buyer }) => regular - buyer)),
      }
    },
  ),

  paying(
    DEALS_APIS.DEALS_BUY,
    purchaseForm,
    (context) => {
      const { db, fields, user } = context
      const { 'option_id[]': ids, 'option_quantity[]': quantities, deals_id } = fields
      // The two lists belong together by position, so with unequal lengths an option would lack
      // its quantity or a quantity its option.
      if (ids.length !== quantities.length) throw refuse('Please select quantity.')
      const chosen = ids.map((option_id, place) => ({ option_id, quantity: quantities[place]! }))
      const { deal, lines } = priceVouchers(db, deals_id, chosen, user.user_id)

      const amount = sumOf(lines, ({ buyer }) => buyer)
      // The stored prices may have changed since the buyer was shown a sum. At this point nothing
      // has been stored or charged.
      if (fields.pay_amount !== amount) throw priceHasChanged()
      const order_id = db.newId()
      // Comes before the payment: addPurchase throws if an option has sold out in the meantime,
      // and takePayment is then not reached.
      addPurchase(db, { order_id, deals_id, user_id: user.user_id }, lines)
      // takePayment runs first, as an argument. Its payment_id is kept because cancelPurchase
      // refunds only a purchase that has one.
      notePayment(
        db,
        order_id,
        takePayment(context, { amount, name: deal.deals_name, type: 'deal', paid_for: order_id }),
      )
      tellOfPurchase(context, ownPurchase(db, order_id, user.user_id), 'bought')
      return { order_id }
    },
    ({ db, user }, { data: { order_id } }) => {
      const purchase = ownPurchase(db, order_id, user.user_id)
      // A purchase that has been canceled or wholly redeemed by now gets no words.
      if (purchase.deals_order_status !== purchaseStatus.active) return undefined
      const count = counted(vouchersOf(db, purchase).length, 'voucher')
      const words = `You have bought ${count} for “${dealOf(db, purchase).deals_name}”.`
      return { id: order_id, words, type: 'DEAL_PURCHASE' }
    },
  ),

  signedIn(DEALS_APIS.MY_DEALS_DETAIL, { order_id: id }, ({ db, fields, user }) =>
    purchaseRecord(db, ownPurchase(db, fields.order_id, user.user_id)),
  ),

  signedIn(DEALS_APIS.CONFIRM_DEALS, { order_id: id, re_id: id, ...unread('option_id') }, ({ db, fields, user }) => {
    redeem(db, ownPurchase(db, fields.order_id, user.user_id), fields.re_id)
    return done('Redeemed.')
  }),

  signedIn(DEALS_APIS.redeemAll, { order_id: id }, ({ db, fields, user }) => {
    // Without a voucher id, redeem marks all that are still unused, and refuses if none is.
    redeem(db, ownPurchase(db, fields.order_id, user.user_id))
    return done('Redeemed.')
  }),

  signedIn(DEALS_APIS.CANCEL_DEALS, cancellation, (context) => {
    const { db, fields, user } = context
    const purchase = ownPurchase(db, fields.order_id, user.user_id)
    // Throws when it is too late to cancel, so the notice of a refund goes out only after a
    // cancellation that went through.
    cancelPurchase(context, purchase)
    tellOfPurchase(context, purchase, 'canceled')
    return done('Your purchase has been canceled.')
  }),
]

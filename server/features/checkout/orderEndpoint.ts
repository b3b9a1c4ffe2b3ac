import { productApi } from '@/core/api/endpoints'
import { orderRecord } from '../orders/orderRecord'
import { paying } from '../payments/paying'
import { takePayment } from '../payments/takePayment'
import { placeOrder } from './placeOrder'
import { pricePurchase } from './pricePurchase'
import { purchaseShape, type PurchaseContext } from './purchaseShape'
import type { Terms } from './terms'

const noAddress = { shipping_name: '', shipping_address1: '', shipping_address2: '', shipping_zipcode: '' }

/** Keeps a parcel's address on the buyer's profile, or forgets the one that is there. */
function rememberAddress({ db, fields, user: { user_id } }: PurchaseContext, { shipping }: Terms) {
  const { remember_shipping_details } = fields
  if (!shipping || !remember_shipping_details) return
  const address = remember_shipping_details === '1' ? shipping : noAddress
  db.update('user', { user_id }, { remember_shipping_details, ...address })
}

export const orderEndpoint = paying(productApi.ORDER, purchaseShape, (context) => {
  const terms = pricePurchase(context)
  const order = placeOrder(context, terms, { charge: (bill) => takePayment(context, bill) })
  rememberAddress(context, terms)
  return orderRecord(context.db, order, context.user.user_id)
})

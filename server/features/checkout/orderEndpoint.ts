import { productApi } from '@/core/api/endpoints'
import { orderRecord } from '../orders/orderRecord'
import { paying } from '../payments/paying'
import { takePayment } from '../payments/takePayment'
import { placeOrder } from './placeOrder'
import { pricePurchase } from './pricePurchase'
import { purchaseShape } from './purchaseShape'
import { rememberAddress } from './rememberAddress'

export const orderEndpoint = paying(productApi.ORDER, purchaseShape, (context) => {
  const terms = pricePurchase(context)
  const order = placeOrder(context, terms, { charge: (bill) => takePayment(context, bill) })
  rememberAddress(context, terms)
  return orderRecord(context.db, order, context.user.user_id)
})

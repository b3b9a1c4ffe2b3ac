import { productApi } from '@/core/api/endpoints'
import { amountText } from '../../api/amountText'
import { refuse } from '../../api/answers'
import { cents } from '../../api/fields'
import { pricePurchase } from '../checkout/pricePurchase'
import { purchaseShape } from '../checkout/purchaseShape'
import { rememberAddress } from '../checkout/rememberAddress'
import { paying } from '../payments/paying'
import { keepMeans } from '../payments/takePayment'
import { offerRecord } from './offerRecord'
import { addOffer, hasPendingOffer, tellParty } from './offers'

export const makeOfferEndpoint = paying(productApi.MAKE_OFFER, { ...purchaseShape, offer_amount: cents }, (context) => {
  const { db, fields, user } = context
  if (hasPendingOffer(db, fields.product_id, user.user_id))
    throw refuse('You have already made an Offer for this product.')
  const terms = pricePurchase(context, fields.offer_amount)
  const offer = addOffer(db, terms, { card: keepMeans(context) })
  rememberAddress(context, terms)
  tellParty(context, offer, 'seller', `${user.first_name} offers you $${amountText(fields.offer_amount)}.`)
  return offerRecord(db, offer, user.user_id)
})

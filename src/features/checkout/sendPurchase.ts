import type { Outcome } from '@/core/api/answer'
import { productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { Checkout } from './rules/checkout'
import type { OrderFormData } from './types'

/** What follows a good answer: its toast, and the page that opens above the tabs. */
export interface Placed {
  message: string
  open: () => void
}

type Send = (checkout: Checkout, form: OrderFormData) => Promise<Outcome<Placed>>

const buyNow = post(productApi.ORDER, { uncertain: { doing: 'placing your order', later: 'your order is placed' } })
const makeOffer = post(productApi.MAKE_OFFER, { uncertain: { doing: 'making offer', later: 'your offer is sent' } })

const followedBy = <Data>(outcome: Outcome<Data>, message: string, open: (data: Data) => void): Outcome<Placed> => {
  const { data } = outcome
  return { ...outcome, data: data && { message, open: () => open(data) } }
}

export const sendOrder: Send = async ({ product: { phase } }, form) =>
  followedBy(await buyNow(form, { phase }), 'Purchased successfully.', ({ order_id }) =>
    RootNavigation.navigate('BuyOrderDetail', { order_id, fromConfirmOrder: true }),
  )

export const sendOffer: Send = async ({ product: { phase }, purchase }, form) => {
  const offer = { ...form, offer_amount: purchase.offerAmount }
  return followedBy(await makeOffer(offer, { phase }), 'Offer sent successfully.', ({ offer_id }) =>
    RootNavigation.navigate('OfferDetail', { offer_id, fromOffer: true }),
  )
}

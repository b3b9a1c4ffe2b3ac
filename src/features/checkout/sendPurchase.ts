import type { Outcome } from '@/core/api/answer'
import { productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { Opener } from '@/navigation/routes'
import type { Checkout } from './rules/checkout'
import type { OrderFormData } from './types'

/** What follows a good answer: its toast, and the page that opens above the tabs. */
export interface Placed {
  message: string
  open?: (navigation: Opener) => void
}

type Send = (checkout: Checkout, form: OrderFormData) => Promise<Outcome<Placed>>

const buyNow = post(productApi.ORDER, { uncertain: { doing: 'placing your order', later: 'your order is placed' } })
const makeOffer = post(productApi.MAKE_OFFER, { uncertain: { doing: 'making offer', later: 'your offer is sent' } })

const followedBy = <Data>(outcome: Outcome<Data>, placed: (data: Data) => Placed): Outcome<Placed> => ({
  ...outcome,
  data: outcome.ok && outcome.data ? placed(outcome.data) : null,
})

export const sendOrder: Send = async ({ product: { phase } }, form) =>
  followedBy(await buyNow(form, { phase }), ({ order_id }) => ({
    message: 'Purchased successfully.',
    open: (navigation) => navigation.navigate('BuyOrderDetail', { order_id, fromConfirmOrder: true }),
  }))

export const sendOffer: Send = async ({ product: { phase }, purchase }, form) =>
  followedBy(await makeOffer({ ...form, offer_amount: purchase.offerAmount }, { phase }), ({ offer_id }) => ({
    message: 'Offer sent successfully.',
    open: (navigation) => navigation.navigate('OfferDetail', { offer_id, fromOffer: true }),
  }))

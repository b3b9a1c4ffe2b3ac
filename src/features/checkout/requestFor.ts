import type { Outcome } from '@/core/api/answer'
import { OrdersApi, productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { UserState } from '@/core/session/userSlice'
import type { Form } from '@/core/store/state'
import { editing } from '@/features/content/editing'
import { senderFields } from '@/features/payments/senderFields'
import type { PaymentFields } from '@/features/payments/types'
import type { EndFlow } from '@/navigation/useEndFlow'
import type { Checkout } from './rules/checkout'
import { editFields } from './rules/editFields'
import { purchaseFields } from './rules/purchaseFields'

/** What follows a good answer: its toast, and the page that opens above the tabs. */
interface Placed {
  message: string
  open?: (navigation: { endFlow: EndFlow }) => void
}

type Request = (payment: PaymentFields, from: Form) => Promise<Outcome<Placed>>

const buyNow = post(productApi.ORDER, {
  once: true,
  uncertain: { doing: 'placing your order', later: 'your order is placed', mayStay: true },
})
const makeOffer = post(productApi.MAKE_OFFER, {
  once: true,
  uncertain: { doing: 'making offer', later: 'your offer is sent', mayStay: true },
})
const editOrderD2D = editing(
  'order_id',
  post(OrdersApi.EDIT_D2D_ORDER_API, {
    once: true,
    uncertain: { doing: 'editing your door to door order', later: 'your order edit is successful', mayStay: true },
  }),
)

/** The status alone says that it is done: an existing server may leave out the new record, which then has no page to open. */
const followedBy = <Data>(outcome: Outcome<Data>, placed: (data: Partial<Data>) => Placed): Outcome<Placed> => ({
  ...outcome,
  data: outcome.ok ? placed(outcome.data ?? {}) : null,
})

/** The request that a checkout stands for, which lacks only its payment. */
export async function requestFor(checkout: Checkout, user: UserState): Promise<Request> {
  const { product, purchase, fromOffer, editedInPlace } = checkout
  const buyer_id = user.userData?.user_id ?? ''

  if (editedInPlace) {
    const edit = editFields(checkout, editedInPlace, buyer_id)
    return async (payment, from) => {
      const customer = payment.payment_card_type === 'new' && { stripe_customer_id: '' }
      return followedBy(await editOrderD2D({ ...edit, ...payment, ...customer }, { from }), () => ({
        message: 'Edited successfully.',
      }))
    }
  }

  const form = { ...purchaseFields(checkout, buyer_id), ...(await senderFields(user)) }
  const { phase } = product

  if (fromOffer) {
    const offer = { ...form, offer_amount: purchase.offerAmount }
    return async (payment, from) =>
      followedBy(await makeOffer({ ...offer, ...payment }, { phase, from }), ({ offer_id }) => ({
        message: 'Offer sent successfully.',
        open: offer_id ? ({ endFlow }) => endFlow('OfferDetail', { offer_id, fromOffer: true }) : undefined,
      }))
  }
  return async (payment, from) =>
    followedBy(await buyNow({ ...form, ...payment }, { phase, from }), ({ order_id }) => ({
      message: 'Purchased successfully.',
      open: order_id ? ({ endFlow }) => endFlow('BuyOrderDetail', { order_id, fromConfirmOrder: true }) : undefined,
    }))
}

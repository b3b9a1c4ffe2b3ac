import { OrdersApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import type { Disputed, DisputeDraft } from './types'

const addDispute = post(OrdersApi.ADD_DISPUTE, {
  once: true,
  defaultMessage: 'Some error occurred. Please try again later.',
})

/** `name` is the user's first name. */
export function sendDispute(
  about: Disputed,
  name: string,
  { contactedSeller, ...complaint }: DisputeDraft,
  form: string | undefined,
) {
  const subject =
    'order_id' in about
      ? { order_id: about.order_id, product_name: about.product?.name ?? '' }
      : { delivery_order_id: about.delivery_order_id, product_name: 'Vicinora Delivery' }
  const resolve_issue = contactedSeller ? '1' : '0'
  return addDispute({ ...subject, name, order_no: about.order_no, ...complaint, resolve_issue }, { from: { form } })
}

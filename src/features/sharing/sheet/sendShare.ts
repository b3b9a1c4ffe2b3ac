import { client } from '@/core/api/client'
import { codeOf } from '@/features/content/kinds'
import { paymentFields } from '@/features/payments/paymentFields'
import type { PaymentMeans } from '@/features/payments/types'
import { sharePostCommunity, sharePostCustomTab } from '../requests'
import type { ItemToShare, SharePayment } from '../types'
import { changesCommunities, chosenIds, type ShareChoice } from './shareChoice'

const noPayment: SharePayment = {
  strip_token: '',
  payment_card_type: '',
  pay_amount: '',
  name: '',
  stripe_customer_id: '',
  email: '',
  payment_method: '',
  community_id_paid: '',
}

async function shareIntoCommunities({ kind, id }: ItemToShare, choice: ShareChoice, means?: PaymentMeans) {
  const share = {
    post_id: id,
    community_id: JSON.stringify(chosenIds(choice)),
    type: codeOf('SharePostType', kind),
    is_selected_community: choice.membersOnly ? '1' : '0',
  } as const
  const sheet = { from: { form: `${kind} ${id}` } }
  const { paid } = choice
  if (!paid?.fee || !means) return sharePostCommunity({ ...share, ...noPayment }, sheet)

  const { first_name: name = '', email = '' } = client.currentUser() ?? {}
  const { remember_card: _, ...payment } = paymentFields(means, paid.fee.price)
  return sharePostCommunity({ ...share, ...payment, name, email, community_id_paid: paid.id }, sheet)
}

/**
 * Sends what was chosen; `means` pays its fee. The communities decide the outcome, and the tab only where it was chosen
 * alone. Undefined if there was nothing to send.
 */
export async function sendShare(item: ItemToShare, choice: ShareChoice, means?: PaymentMeans) {
  const { tabId } = choice
  const type = codeOf('SharePostType', item.kind)
  const [intoTab, intoCommunities] = await Promise.all([
    tabId ? sharePostCustomTab({ type_id: item.id, tab_id: tabId, type }) : undefined,
    changesCommunities(choice) ? shareIntoCommunities(item, choice, means) : undefined,
  ])
  return intoCommunities ?? intoTab
}

import { isAhead } from '@/features/delivery/rules/pickUpWindow'
import { fromTiming } from '@/features/delivery/rules/timings'
import { OFFER_STATUS_NAME } from '@/features/offers/rules/offerStatus'
import type { ConsoleAction } from '../../console/consoleAction'
import { mostChoices } from '../../console/latestChoices'
import type { Resources } from '../../resources'
import { actingAs, canLogIn, firstNameOf } from '../accounts/playedPeople'
import { findDelivery } from '../delivery/deliveries'
import { nameOfOrder } from '../orders/nameOfOrder'
import { demoCard } from '../payments/demoCards'
import { acceptOffer } from './acceptOffer'
import { rejectOffer } from './declineOffer'
import { closeOffer, findOffer, type OfferColumns, type StoredOffer } from './offers'

/** With the time and the card that a seller names where a driver calls at their door. */
function accept(resources: Resources, { offer_id, seller_id, terms }: StoredOffer): undefined {
  const { db } = resources
  const { timings } = findDelivery(db, terms.order.delivery_id) ?? {}
  acceptOffer(
    actingAs(resources, seller_id, {
      offer_id,
      seller_time: timings?.find((timing) => isAhead(fromTiming(timing))) ?? timings?.[0],
      helper_request: true,
      mobile_no: '973-555-0109',
      stripe_token: timings && demoCard(db),
      saved_card: undefined,
    }),
  )
}

function reject(resources: Resources, { offer_id, seller_id }: StoredOffer): undefined {
  const reason = 'Offered price is low '
  rejectOffer(actingAs(resources, seller_id, { offer_id, reject_message: reason, reject_message_seller: reason }))
}

interface OfferAction {
  person: string
  label: string
  /** Whether it is the seller's answer, which they give in the app if they can log in. */
  isSellers: boolean
  /** What the seller does, if it leads to an order. */
  step?: string
  run: (resources: Resources, offer: StoredOffer) => undefined
}

const action = ({ person, label, isSellers, step, run }: OfferAction): ConsoleAction => ({
  person,
  label,
  choices: ({ db }) =>
    db
      .all<OfferColumns>(`SELECT * FROM offer WHERE offer_status = '0' ORDER BY created_at DESC LIMIT ${mostChoices}`)
      .map((offer) => {
        const [name, buyer] = [nameOfOrder(db, offer), firstNameOf(db, offer.buyer_id)]
        return {
          id: offer.offer_id,
          label: `${name}, from ${buyer}`,
          waits: step
            ? {
                title: `${name}, for ${buyer}`,
                step: `${firstNameOf(db, offer.seller_id)} ${step}`,
                at: offer.created_at,
              }
            : undefined,
          inApp: isSellers && canLogIn(db, offer.seller_id),
        }
      }),
  run: (resources, offer_id) => run(resources, findOffer(resources.db, offer_id)!),
})

const sellers = { person: 'Neighbour', isSellers: true }

export const offerActions = [
  action({ ...sellers, label: 'Accept an offer', step: 'accepts the offer', run: accept }),
  action({ ...sellers, label: 'Turn an offer down', run: reject }),
  action({
    person: 'The clock of an offer',
    label: 'Let an offer expire',
    isSellers: false,
    run: ({ db }, offer) => void closeOffer(db, offer, { offer_status: OFFER_STATUS_NAME.EXPIRED }),
  }),
]

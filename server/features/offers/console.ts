/*
 * Gives the console its actions on pending offers: accepting or rejecting one as its seller, and
 * letting one expire. The two answers run the same functions as the seller's endpoints, with
 * actingAs standing in for the signed-in seller, so the same checks and notices apply. Expiry has
 * no acting person and closes the offer directly.
 */
import { isAhead } from '@/features/delivery/rules/pickUpWindow'
import { fromTiming } from '@/features/delivery/rules/timings'
import { OFFER_STATUS_NAME } from '@/features/offers/rules/offerStatus'
import type { Choice, ConsoleAction } from '../../console/consoleAction'
import type { Resources } from '../../resources'
import { actingAs, answerActions } from '../accounts/playedPeople'
import { findDelivery } from '../delivery/deliveries'
import { demoCard } from '../payments/demoCards'
import { acceptOffer } from './acceptOffer'
import { rejectOffer } from './declineOffer'
import { closeOffer, findOffer } from './offers'

/** With the time and the card that a seller names where a driver calls at their door. */
function accept(resources: Resources, offer_id: string) {
  const { db } = resources
  const { seller_id, terms } = findOffer(db, offer_id)!
  // Without a delivery, timings is undefined, and neither a time nor a card is sent. With one, the
  // first time still ahead is taken; if all have passed, the first is sent and acceptance refuses
  // it.
  const { timings } = findDelivery(db, terms.order.delivery_id) ?? {}
  acceptOffer(
    actingAs(resources, seller_id, {
      offer_id,
      seller_time: timings?.find((timing) => isAhead(fromTiming(timing))) ?? timings?.[0],
      helper_request: true,
      mobile_no: '973-555-0172',
      stripe_token: timings && demoCard(db),
      saved_card: undefined,
    }),
  )
}

function reject(resources: Resources, offer_id: string) {
  const reason = 'Offered price is low '
  const fields = { offer_id, reject_message: reason, reject_message_seller: reason }
  rejectOffer(actingAs(resources, findOffer(resources.db, offer_id)!.seller_id, fields))
}

const letExpire: ConsoleAction = {
  person: 'The clock of an offer',
  label: 'Let an offer expire',
  // At most 200 pending offers, newest first. The joined user is the buyer, who tells apart offers
  // for the same listing.
  choices: ({ db }) =>
    db.all<Choice>(
      `SELECT offer_id AS id, name || ', from ' || first_name AS label
       FROM offer JOIN product USING (product_id) JOIN user ON user.user_id = buyer_id
       WHERE offer_status = '0' ORDER BY offer.created_at DESC LIMIT 200`,
    ),
  run: ({ db }, offer_id) => void closeOffer(db, findOffer(db, offer_id)!, { offer_status: OFFER_STATUS_NAME.EXPIRED }),
}

/**
 * In the query, "from" is the buyer who waits and "to" the seller who answers. Both are quoted
 * because they are SQL keywords.
 */
export const offerActions = [
  ...answerActions(
    `SELECT offer_id AS id, name AS title, buyer_id AS "from", seller_id AS "to", offer.created_at AS at
     FROM offer JOIN product USING (product_id) WHERE offer_status = '0'`,
    [
      { label: 'Accept an offer', agrees: 'accepts the offer', run: accept },
      { label: 'Turn an offer down', run: reject },
    ],
  ),
  letExpire,
]

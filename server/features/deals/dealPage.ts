/*
 * Answers what a visitor does on a deal's page: reading it, saving it, using a coupon or plain
 * offer, and boosting. Reading, saving and using fetch the deal through visibleDeal, which refuses
 * one that this person may not see. Views and uses are kept as one row per deal and person, and
 * dealRecord reads them back.
 */
import { boostIsEnable, DEALS_APIS } from '@/core/api/endpoints'
import { serviceType } from '@/features/deals/rules/codes'
import { longestLine } from '@/features/deals/rules/dealFormRules'
import { done, refuse } from '../../api/answers'
import { anyone, signedIn } from '../../api/endpoints'
import { flag, id, text, unread } from '../../api/fields'
import { freeBoost } from '../boost/boosts'
import { noteMediaShown } from '../content/media'
import { setSaved } from '../content/saved'
import { dealRecord, requireRunning, visibleDeal } from './dealRecord'

/** What people do on a deal's page, besides buying. */
export const dealPageEndpoints = [
  anyone(DEALS_APIS.DEALS_DETAIL, { deals_id: id }, (context) => {
    const { db, fields, user } = context
    const deal = visibleDeal(db, fields.deals_id, user?.user_id)
    noteMediaShown(context, 'deal', deal.deals_id, deal.user_id)
    // Everybody counts once, and the owner never.
    if (user && user.user_id !== deal.user_id) {
      // Runs before dealRecord counts the views, so a first visit is already part of the number it
      // returns.
      db.run('INSERT OR IGNORE INTO deal_view (deals_id, user_id) VALUES (?, ?)', deal.deals_id, user.user_id)
    }
    return dealRecord(db, deal, user?.user_id)
  }),

  signedIn(DEALS_APIS.SAVE_DEALS, { deals_id: id, saved: flag }, ({ db, fields, user: { user_id } }) => {
    // Only saving needs a visible deal. Letting go also works once the deal has disappeared from
    // view.
    if (fields.saved) visibleDeal(db, fields.deals_id, user_id)
    setSaved(db, { kind: 'deal', id: fields.deals_id }, user_id, fields.saved)
  }),

  /** A coupon, or an offer that has neither code nor options. */
  signedIn(
    DEALS_APIS.discountCodeRedeem,
    { deals_id: id, discount_code: text(longestLine).or('') },
    ({ db, fields, user: { user_id } }) => {
      const deal = visibleDeal(db, fields.deals_id, user_id)
      if (deal.service_type === serviceType.voucher) throw refuse('Please buy a voucher of this deal first.')
      if (deal.user_id === user_id) throw refuse('This is your own deal.')
      requireRunning(deal)
      // Only coupons compare the code. For a plain offer whatever was sent is ignored, and an
      // omitted code arrives as an empty string.
      if (deal.service_type === serviceType.coupon && deal.discount_code !== fields.discount_code) {
        throw refuse('The discount code is not valid.')
      }
      // The insert is itself the test for an earlier use: it changes no row if this person already
      // has one. It stands after all refusals, so a wrong code doesn't use up the coupon.
      const { changes } = db.run(
        'INSERT OR IGNORE INTO deal_use (deals_id, user_id, used_at) VALUES (?, ?, ?)',
        deal.deals_id,
        user_id,
        new Date(),
      )
      if (!changes) throw refuse('You have already used this deal.')
      return done('Enjoy your deal!')
    },
  ),

  freeBoost(
    boostIsEnable.DEAL_BOOST,
    'deal',
    { deals_id: id, ...unread('is_subscription') },
    ({ deals_id }) => deals_id,
  ),
]

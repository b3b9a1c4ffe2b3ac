import { ReviewApis } from '@/core/api/endpoints'
import { TIP_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { mayTip, tipRules } from '@/features/orderRecord/rules/reviewRules'
import { toCents } from '@/toolkit/rules/money'
import { amountText } from '../../../api/amountText'
import { done, refuse } from '../../../api/answers'
import { check } from '../../../api/check'
import { signedIn } from '../../../api/endpoints'
import { id, text, unread } from '../../../api/fields'
import { shownCardOf } from '../../payments/cards'
import { creating } from '../../payments/paying'
import { namedOrder, orderNameShape } from '../namedOrder'
import { chargeFor } from '../orderPayments'
import { logOrder, updateOrder } from '../orders'
import { sellersShare } from '../paidOrder'

const tipShape = { ...orderNameShape, tip_amount: text(12), saved_card: id.optional, ...unread('user_type') }

export const tipEndpoints = [
  signedIn(ReviewApis.GIVEN_TIP, { ...orderNameShape, ...unread('type') }, (context) => {
    const { order, role } = namedOrder(context)
    return { tip_status: order[`${role}_tip_status`], tip_amount: amountText(order[`${role}_tip`]) }
  }),

  creating(ReviewApis.ADD_TIP, tipShape, (context) => {
    const { db, fields } = context
    const { order, role } = namedOrder(context)
    check(tipRules(fields.tip_amount))
    const amount = toCents(Number(fields.tip_amount))
    const added = done('Tip added successfully.')

    const given = order[`${role}_tip`]
    // Whoever missed the answer sends the same again.
    if (given === amount) return added
    if (given) throw refuse(`You have already tipped $${amountText(given)}.`)
    if (!mayTip(order, role)) throw refuse('This order takes no tip now.')

    // A seller's tip comes off their payment.
    if (role === 'seller' && amount > sellersShare(order)) throw refuse('The tip cannot be more than your payment.')
    if (role === 'buyer') chargeFor(context, order, 'tip', amount, shownCardOf(context))
    const tipped = updateOrder(db, order, { [`${role}_tip`]: amount, [`${role}_tip_status`]: TIP_STATUS.GIVEN })
    if (role === 'seller') logOrder(db, tipped, '')
    return added
  }),
]

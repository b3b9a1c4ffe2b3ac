import { askToConfirm } from '@/core/signals/askToConfirm'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { useNow } from '@/toolkit/screens/useNow'
import { ReviewBadge } from '@/features/content/ReviewBadge'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { purchaseDetails } from '../purchaseDetails'
import { purchaseKind } from '../purchaseKind'
import { cancelPurchase } from '../requests'
import { canCancel } from '../rules/canCancel'
import { purchaseStatus } from '../rules/codes'
import type { PurchaseDetails } from '../types'

/** Gives a purchase back, as long as that can be done. */
export function CancelControl({ purchase }: { purchase: PurchaseDetails }) {
  const { order_id, quantity, buyer_amount, vouchers } = purchase
  const dispatch = useAppDispatch()
  const now = useNow()

  const [cancel] = useSubmit(async () => {
    const text = 'Upon Cancel order, your purchase will be canceled with full refund.'
    if (!(await askToConfirm('Cancel and refund order', text, ['Cancel Order', 'Back']))) return
    const fields = {
      deals_order_status: purchaseStatus.active,
      order_id,
      quantity,
      refund_amount: buyer_amount,
      cancel_reason: 'test',
    }
    // Whatever the answer, the page then shows how the purchase stands.
    const { data } = await underLoader(cancelPurchase(fields).then(() => dispatch(purchaseDetails.ask(order_id))))
    // What was lost loads again by itself.
    dispatch(data ? purchaseKind.changed(order_id, { state: data.state }) : purchaseKind.created())
  })

  if (purchase.state === 'canceled') return <ReviewBadge state="canceled" />
  const redeemed = vouchers.filter(({ isRedeemed }) => isRedeemed).length
  return canCancel({ ...purchase, redeemed }, now) && <TextLink label="Cancel Deal" color="error" onPress={cancel} />
}

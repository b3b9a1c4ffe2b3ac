import { refreshUser } from '@/core/session/refreshUser'
import { toast } from '@/core/signals/overlays'
import type { AppThunk } from '@/core/store/state'
import { senderFields } from '@/features/payments/senderFields'
import { sendPayment } from '@/features/payments/sendPayment'
import type { PaymentMeans } from '@/features/payments/types'
import { checkOrdering } from '@/features/purchase/checkOrdering'
import { clearODD } from '../bookingSlice'
import { deliveryDetails } from '../openDelivery'
import { orderODD } from '../requests'
import { bookingForm } from '../rules/bookingForm'
import { bookingIsOff } from '../rules/bookingRules'
import { deliveryMoney } from '../rules/deliveryMoney'
import { keepPhotos } from './keepPhotos'

/** Books the draft, at the price that its owner has seen. If that fails they have been told, and the draft is as it was. */
export const bookDelivery =
  (means: PaymentMeans, show: (delivery_order_id: string) => void): AppThunk<{ ok: boolean }> =>
  async (dispatch, getState) => {
    const [ordering] = await Promise.all([dispatch(checkOrdering({ whenClosed: bookingIsOff })), dispatch(keepPhotos)])
    if (ordering !== 'open') return { ok: false }

    const { onDemandDelivery: draft, user } = getState()
    const form = { ...bookingForm(draft), ...(await senderFields(user)), buyer_id: user.userData?.user_id ?? '' }
    const { ok, data } = await sendPayment(
      { item: `delivery at ${draft.ODDDeliveryTime}`, amount: deliveryMoney(form).total, means },
      (payment) =>
        orderODD({ ...form, ...payment, remember_card: '1', ...(means.kind === 'saved' && { strip_token: '' }) }),
    )
    if (!ok || !data) return { ok: false }

    dispatch(deliveryDetails.answered(data))
    show(data.delivery_order_id)
    dispatch(clearODD())
    toast('Delivery added successfully.', { type: 'success' })
    // The card is the saved one now.
    void dispatch(refreshUser())
    return { ok }
  }

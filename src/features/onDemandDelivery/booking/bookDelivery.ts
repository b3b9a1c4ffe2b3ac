import { isSame } from '@/core/isSame'
import { refreshUser } from '@/core/session/refreshUser'
import { toast } from '@/core/signals/overlays'
import type { AppThunk } from '@/core/store/state'
import { getCityAndState } from '@/features/accounts/requests'
import { chargesNow } from '@/features/delivery/chargesNow'
import { paymentFields } from '@/features/payments/paymentFields'
import { senderFields } from '@/features/payments/senderFields'
import type { PaymentMeans } from '@/features/payments/types'
import { checkOrdering } from '@/features/purchase/checkOrdering'
import { changeODD, clearODD } from '../bookingSlice'
import { deliveryDetails } from '../openDelivery'
import { orderODD } from '../requests'
import { bookingForm, chargeFields } from '../rules/bookingForm'
import { bookingIsOff } from '../rules/bookingRules'
import { deliveryMoney } from '../rules/deliveryMoney'
import { keepPhotos } from './keepPhotos'

/** It may have been refused for a price that isn't known here yet. */
const renewPrice: AppThunk = async (dispatch, getState) => {
  const draft = getState().onDemandDelivery
  const [ODDCharges = draft.ODDCharges, town] = await Promise.all([
    chargesNow(draft.ODDPickupAddress, draft.ODDDropoffAddress, chargeFields(draft)),
    getCityAndState({ zipcode: draft.ODDDropoffZipcode }),
  ])
  dispatch(changeODD({ ODDCharges, ODDDropoffTax: town.data?.sales_tax ?? draft.ODDDropoffTax }))
}

/** Books the draft, at the price that its owner has seen. If that fails they have been told, and the draft is as it was. */
export const bookDelivery =
  (means: PaymentMeans | undefined, show: (delivery_order_id: string | undefined) => void): AppThunk<{ ok: boolean }> =>
  async (dispatch, getState) => {
    const [ordering] = await Promise.all([dispatch(checkOrdering({ whenClosed: bookingIsOff })), dispatch(keepPhotos)])
    if (ordering !== 'open') return { ok: false }

    const { onDemandDelivery: draft, user } = getState()
    const form = { ...bookingForm(draft), ...(await senderFields(user)), buyer_id: user.userData?.user_id ?? '' }
    const payment = { ...paymentFields(means, deliveryMoney(form).total), remember_card: '1' as const }
    // The saved card is charged by its customer, and all else by a token alone.
    const other = payment.payment_card_type === 'old' ? { strip_token: '' } : { stripe_customer_id: '' }
    const order = { ...form, ...payment, ...other }
    const { ok, failure } = await orderODD(order, {
      from: getState().window,
      finish(booked) {
        if (booked) dispatch(deliveryDetails.answered(booked))
        show(booked?.delivery_order_id)
        // Whoever has left without an answer may be writing another one by then.
        if (isSame(bookingForm(getState().onDemandDelivery), bookingForm(draft))) dispatch(clearODD())
        // The card is the saved one now.
        void dispatch(refreshUser())
      },
    })
    if (ok) toast('Delivery added successfully.', { type: 'success' })
    else if (!failure) await dispatch(renewPrice)
    return { ok }
  }

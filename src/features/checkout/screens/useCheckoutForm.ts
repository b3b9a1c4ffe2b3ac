import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { paymentRule } from '@/features/payments/paymentRule'
import type { PaymentMeans } from '@/features/payments/types'
import { useSavedCard } from '@/features/payments/useSavedCard'
import { changePurchase } from '@/features/purchase/buyNowSlice'
import { usePromoCheck } from '@/features/purchase/usePromoCheck'
import { useShippingRate } from '@/features/purchase/useShippingRate'
import { useEndFlow } from '@/navigation/useEndFlow'
import { useForm } from '@/toolkit/forms/useForm'
import { useWhenInFront } from '@/toolkit/forms/useWhenInFront'
import { placePurchase } from '../placePurchase'
import type { Checkout } from '../rules/checkout'
import { checkoutRules } from '../rules/checkoutRules'
import { cannotShip } from '../rules/destination'
import { catchUp } from './catchUp'
import { useLostChoice } from './useLostChoice'

/** The checks and the sending of both confirmation screens. `confirm` is asked between the two. */
export function useCheckoutForm(checkout: Checkout, confirm?: () => Promise<boolean>) {
  const { product, loadedAt, purchase, amounts, fromOffer } = checkout
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const endFlow = useEndFlow()
  const whenInFront = useWhenInFront()
  const promo = usePromoCheck(product, fromOffer)
  const rate = useShippingRate(product, loadedAt)

  // Whoever changes an order has paid for it already, and needn't choose a card again.
  const wantsSavedCard = purchase.editDeliverOrderData !== null && !purchase.means
  const { card } = useSavedCard(wantsSavedCard)
  useEffect(() => {
    if (card && wantsSavedCard) dispatch(changePurchase({ means: { kind: 'saved', card } }))
  }, [card, dispatch, wantsSavedCard])

  const place = async (means: PaymentMeans | undefined) => {
    const placement = await underLoader(dispatch(placePurchase(checkout, means, { endFlow }, whenInFront)))
    dispatch(catchUp(placement, product.product_id))
    if (placement === 'closed' && !fromOffer) navigation.navigate('PaymentStatus', { paymentStatus: 'denied' })
    return placement === 'refused' || placement === 'failed' ? { ok: false } : undefined
  }

  const form = useForm({
    draft: purchase,
    onChange: (changes) => dispatch(changePurchase(changes)),
    rules: ({ means }) => [
      ...checkoutRules(checkout),
      [!rate.isRefused, cannotShip, 'addressLine1'],
      [...paymentRule(means, amounts.payAmount), 'means'],
    ],
    toastOptions: { type: 'warning' },
    send: async ({ means }) => {
      if (promo.isStale) return promo.retry()
      if (rate.isMissing) return rate.retry()
      if (!confirm || (await confirm())) return place(means)
    },
  })

  useLostChoice(checkout, form.isBusy)

  return { ...form, isBusy: form.isBusy || promo.isChecking || rate.isAsking }
}

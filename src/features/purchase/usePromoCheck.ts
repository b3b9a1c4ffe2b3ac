import { useEffect } from 'react'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { ProductDetails } from '@/features/product/types'
import { useSettled } from '@/toolkit/forms/useSettled'
import { twoDecimals } from '@/toolkit/rules/money'
import { useRequest } from '@/toolkit/screens/useRequest'
import { changePurchase, clearPromocode } from './buyNowSlice'
import { checkPromoCode } from './checkPromoCode'
import { unitPriceOf } from './rules/checkoutAmounts'

/**
 * Checks the purchase's promo code again whenever the items' amount has changed, and removes one that is refused. Nothing
 * may be placed while it `isStale`: its price is that of the earlier amount.
 */
export function usePromoCheck(product: ProductDetails, fromOffer: boolean) {
  const dispatch = useAppDispatch()
  const purchase = useAppSelector((state) => state.buyNow)
  const { promocode, promocodeDetails, promoCheckedFor, editDeliverOrderData: order } = purchase
  const price = twoDecimals(unitPriceOf(product, purchase, fromOffer) * purchase.quantity)
  const isStale = promocodeDetails !== null && promoCheckedFor !== price

  // The "2" on the way to "25" must not cost a code that begins at 20, nor an emptied field any code.
  const isDue = useSettled(price) === price && isStale && Number(price) > 0
  const expiry_check = order?.promocode?.toUpperCase() === promocode.toUpperCase() ? '0' : '1'
  const { data, refusal, state, retry } = useRequest(
    () => checkPromoCode({ price, promocode: promocode.toUpperCase(), expiry_check }),
    isDue ? `${promocode} on ${price}` : null,
  )

  useEffect(() => {
    if (!isDue) return
    if (data) dispatch(changePurchase({ promocodeDetails: data, promoCheckedFor: price }))
    else if (refusal) {
      dispatch(clearPromocode())
      toast(refusal)
    }
  }, [data, dispatch, isDue, price, refusal])

  const hasFailed = state !== 'loading' && state !== 'done'
  return { isStale, isChecking: isStale && Number(price) > 0 && !hasFailed, retry }
}

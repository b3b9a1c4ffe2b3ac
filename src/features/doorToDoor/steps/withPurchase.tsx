import { useIsFocused } from '@react-navigation/native'
import { useEffect, type ReactNode } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { productDetails } from '@/features/product/productDetails'
import type { ProductDetails } from '@/features/product/types'
import { leavePurchase } from '@/features/purchase/leavePurchase'
import type { RouteName, ScreenProps } from '@/navigation/routes'
import { changeD2DBuyer } from '../buyerSlice'
import type { BuyerDraft } from '../types'

export interface StepProps<Name extends RouteName> extends ScreenProps<Name> {
  product: ProductDetails
  draft: BuyerDraft
  change: (changes: Partial<BuyerDraft>) => void
}

/** Gives a step the product and the draft. A step without one, as after a reload of the browser, gives the purchase up. */
export function withPurchase<Name extends RouteName>(Step: (props: StepProps<Name>) => ReactNode) {
  return function StepScreen(props: ScreenProps<Name>) {
    const dispatch = useAppDispatch()
    const isFocused = useIsFocused()
    const draft = useAppSelector((state) => state.D2DBuyer)
    const product = useAppSelector((state) => productDetails.find(state, state.buyNow.product_id ?? ''))

    useEffect(() => {
      if (isFocused && !product) dispatch(leavePurchase())
    }, [dispatch, isFocused, product])

    if (!product) return null
    return <Step {...props} product={product} draft={draft} change={(changes) => dispatch(changeD2DBuyer(changes))} />
  }
}

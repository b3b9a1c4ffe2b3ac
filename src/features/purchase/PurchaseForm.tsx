import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect, useLayoutEffect } from 'react'
import type { Settings } from '@/core/session/rules'
import { toast, type ToastOptions } from '@/core/signals/overlays'
import { noLongerAvailable } from '@/core/store/detailRecords'
import { useAppDispatch, useAppSelector, useSettings } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { productDetails } from '@/features/product/productDetails'
import { deliveryMethods } from '@/features/product/rules/deliveryMethods'
import { refusals } from '@/features/product/rules/refusals'
import { isForSale, stockLeft } from '@/features/product/rules/stock'
import type { ProductDetails } from '@/features/product/types'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import { useDetail } from '@/toolkit/screens/useDetail'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { startPurchase } from './buyNowSlice'
import { ChoicesForm } from './form/ChoicesForm'

interface Props {
  productId: string
  /** Makes it the offer form, which always asks for an amount. */
  fromOffer?: boolean
}

/** Why this user can't have this product, if so. */
function refusalOf(
  product: ProductDetails,
  settings: Settings,
  userId: string,
  fromOffer: boolean,
): ToastOptions | undefined {
  if (product.user_id === userId) return fromOffer ? refusals.offeringForOwn : refusals.buyingOwn
  if (!stockLeft(product)) return refusals.soldOut
  if (!isForSale(product) || !deliveryMethods(product, settings).length) return refusals.notForSale
}

/** The whole first screen of a purchase or an offer. A login leads here past the product's page, so it checks for itself. */
export function PurchaseForm({ productId, fromOffer = false }: Props) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const user = useLoginGate()
  const isBegun = useAppSelector((state) => state.buyNow.product_id !== null)
  const request = useDetail(productDetails, productId)
  // A record of an earlier visit is good enough to look at, but not to buy from.
  const product = request.state === 'done' ? request.data : null
  const settings = useSettings()
  const refusal = product && user && settings ? refusalOf(product, settings, user.user_id, fromOffer) : undefined

  // An earlier offer may have filled it already.
  useLayoutEffect(() => {
    if (!isBegun) dispatch(startPurchase({ product_id: productId }))
  }, [dispatch, isBegun, productId])

  useEffect(() => {
    if (!refusal || !isFocused || !navigation.isFocused()) return
    navigation.goBack()
    toast(refusal)
  }, [refusal, isFocused, navigation])

  return (
    <Column fill ground="surface">
      <HeaderBar title={fromOffer ? 'Make Offer' : 'Select Details'} />
      {product && user && isBegun && !refusal ? (
        <ChoicesForm product={product} buyerId={user.user_id} fromOffer={fromOffer} />
      ) : (
        <Placeholder request={request} skeleton={<SkeletonRows />}>
          {/* The page above may have learned that it is gone. */}
          {!product && <StateNote kind="refused" text={noLongerAvailable} />}
        </Placeholder>
      )}
    </Column>
  )
}

import { useNavigation } from '@react-navigation/native'
import { useEffect, type ReactNode } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch, useAppSelector, useSettings } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { productDetails } from '@/features/product/productDetails'
import { useFitting } from '@/features/purchase/useFitting'
import { useDraftChanged } from '@/navigation/useDraftGuard'
import { useUnfinished } from '@/toolkit/back/unfinished'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useDetail } from '@/toolkit/screens/useDetail'
import { useNow } from '@/toolkit/screens/useNow'
import { useRequest } from '@/toolkit/screens/useRequest'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { checkoutOf, type Checkout, type CheckoutOptions } from '../rules/checkout'

interface Props extends CheckoutOptions {
  /** For the header. */
  right?: ReactNode
  children: (checkout: Checkout) => ReactNode
}

/** The frame of both confirmation screens. It draws them once the purchase can be priced, and leaves if there is none. */
export function CheckoutPage({ right, ...props }: Props) {
  const navigation = useNavigation()
  const user = useLoginGate()
  const productId = useAppSelector((state) => state.buyNow.product_id)
  const isOver = productId === null
  // What has been entered past the buy step is there again for whoever comes back.
  useUnfinished(useDraftChanged())

  useEffect(() => {
    if (isOver) navigation.goBack()
  }, [isOver, navigation])

  return (
    <Column fill ground="surface">
      <HeaderBar title={props.fromOffer ? 'Your Offer' : 'Confirm Purchase'} right={right} />
      {user && !isOver && <Priced productId={productId} {...props} />}
    </Column>
  )
}

function Priced({ productId, children, ...options }: Omit<Props, 'right'> & { productId: string }) {
  const dispatch = useAppDispatch()
  const productRequest = useDetail(productDetails, productId)
  const settingsRequest = useRequest(() => dispatch(fetchSettings()), 'settings')
  const settings = useSettings()
  const purchase = useAppSelector((state) => state.buyNow)
  const home = useAppSelector((state) => state.homeDelivery)
  const doorToDoor = useAppSelector((state) => state.D2DBuyer)
  const { data: product, loadedAt } = productRequest
  const now = useNow()
  useFitting(product)

  if (product && settings) {
    return children(checkoutOf({ product, loadedAt, settings, purchase, home, doorToDoor, now }, options))
  }
  return <RecordPlaceholder request={product ? settingsRequest : productRequest} skeleton={<SkeletonRows />} />
}

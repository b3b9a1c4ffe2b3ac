import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect, useState, type ReactNode } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch, useAppSelector, useSettings } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { productDetails } from '@/features/product/productDetails'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useDetail } from '@/toolkit/screens/useDetail'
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

/** The frame of both confirmation screens. It draws them once the purchase can be priced, and leaves when that has ended. */
export function CheckoutPage({ right, ...props }: Props) {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const user = useLoginGate()
  const held = useAppSelector((state) => state.buyNow.product_id)
  const [productId] = useState(held)
  // Another purchase, begun above this screen, takes the place of this one.
  const isOver = productId === null || held !== productId

  useEffect(() => {
    if (isOver && isFocused && navigation.isFocused()) navigation.goBack()
  }, [isOver, isFocused, navigation])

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
  const product = productRequest.data

  if (product && settings) return children(checkoutOf({ product, settings, purchase, home, doorToDoor }, options))
  return <RecordPlaceholder request={product ? settingsRequest : productRequest} skeleton={<SkeletonRows />} />
}

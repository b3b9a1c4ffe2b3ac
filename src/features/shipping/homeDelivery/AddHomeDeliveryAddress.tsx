import { noLongerAvailable } from '@/core/store/detailRecords'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { productDetails } from '@/features/product/productDetails'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { constTypes } from '@/toolkit/rules/vocabulary'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import { useDetail } from '@/toolkit/screens/useDetail'
import type { Loading } from '@/toolkit/screens/useLoader'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { HomeAddressForm } from './HomeAddressForm'

/** Where a shop shall bring a purchase, an offer, or an order that was placed for pick-up. */
export default function AddHomeDeliveryAddress({ route: { params } }: ScreenProps<'AddHomeDeliveryAddress'>) {
  const user = useLoginGate()
  return (
    <Column fill ground="surface">
      <HeaderBar title="Enter Delivery Address" hasLongTitle />
      {user && ('order_id' in params ? <ForOrder {...params} /> : <ForPurchase {...params} />)}
    </Column>
  )
}

function ForPurchase({ product_id, fromOffer }: { product_id: string; fromOffer: boolean }) {
  const request = useDetail(productDetails, product_id)
  if (!request.data) return <Waiting request={request} />
  const checkOut = () =>
    RootNavigation.push('confirmOrderScreen', { orderType: constTypes.ORDER_TYPE.DELIVERY, fromOffer })
  return <HomeAddressForm goods={{ product: request.data }} onNext={checkOut} />
}

function ForOrder({ order_id }: { order_id: string }) {
  const request = useDetail(orderDetails, order_id)
  const order = request.data
  if (!order?.product) return <Waiting request={request} />
  const checkOut = () => RootNavigation.navigate('HomeDeliveryDetail', { order_id })
  return <HomeAddressForm goods={{ product: order.product, order }} onNext={checkOut} />
}

const Waiting = ({ request }: { request: Loading }) => (
  <Placeholder request={request} skeleton={<SkeletonRows pictureSize={0} />}>
    <StateNote kind="empty" text={noLongerAvailable} />
  </Placeholder>
)

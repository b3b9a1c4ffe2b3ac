import { useLoginGate } from '@/features/accounts/useLoginGate'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { productDetails } from '@/features/product/productDetails'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useDetail } from '@/toolkit/screens/useDetail'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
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
  if (!request.data) return <RecordPlaceholder request={request} />
  const checkOut = () => RootNavigation.push('confirmOrderScreen', { orderType: ORDER_TYPE.DELIVERY, fromOffer })
  return <HomeAddressForm goods={{ product: request.data }} onNext={checkOut} />
}

function ForOrder({ order_id }: { order_id: string }) {
  const request = useDetail(orderDetails, order_id)
  const order = request.data
  if (!order?.product) return <RecordPlaceholder request={request} />
  const checkOut = () => RootNavigation.navigate('HomeDeliveryDetail', { order_id })
  return <HomeAddressForm goods={{ product: order.product, order }} onNext={checkOut} />
}

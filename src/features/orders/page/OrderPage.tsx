import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { D2DDetails } from '@/features/doorToDoor/D2DDetails'
import { usePreloadedHelp } from '@/features/help/usePreloadedHelp'
import { DropOffComponent } from '@/features/orderRecord/DropOffComponent'
import { ExtraChargesCard } from '@/features/orderRecord/ExtraChargesCard'
import { HomeAddress } from '@/features/orderRecord/HomeAddress'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { OrderPageSkeleton } from '@/features/orderRecord/OrderPageSkeleton'
import { ReviewPopUp } from '@/features/orderRecord/ReviewPopUp'
import { orderRules } from '@/features/orderRecord/rules/orderRules'
import { hasDriver } from '@/features/orderRecord/rules/orderStatus'
import { otherRole, roleIn } from '@/features/orderRecord/rules/roles'
import type { Order, Role } from '@/features/orderRecord/types'
import { useDriverTip } from '@/features/orderRecord/useDriverTip'
import { SellerCard } from '@/features/people/SellerCard'
import { OrderShipping } from '@/features/shipping/OrderShipping'
import type { ScreenProps } from '@/navigation/routes'
import { useBack } from '@/toolkit/back/useBack'
import { DrawnNext } from '@/toolkit/screens/DrawnNext'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import { edge } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { OrderTotal } from '../summary/OrderTotal'
import { ActionBar } from './ActionBar'
import { OrderFacts } from './OrderFacts'
import { OrderHelp } from './OrderHelp'
import { ShipmentDetail } from './ShipmentDetail'
import { StatusCard } from './StatusCard'

/** One order, for its buyer and its seller alike. */
export default function OrderPage({ route, navigation }: ScreenProps<'BuyOrderDetail'>) {
  const { order_id, fromConfirmOrder = false } = route.params
  const user = useLoginGate()
  const detail = useDetail(orderDetails, order_id, { followsPushes: true, reloadsOnReturn: true })
  const order = detail.data
  const role = order && roleIn(order, user?.user_id)

  // Below lie the forms of the checkout.
  useBack(() => navigation.navigate('homeNavigator'), { when: fromConfirmOrder })
  usePreloadedHelp()

  return (
    <Column fill ground="page">
      <HeaderBar title="View Order Details" hasLongTitle />
      <LoadedPage request={detail} skeleton={<OrderPageSkeleton />}>
        {(order) => role && <Cards order={order} role={role} version={detail.loadedAt} />}
      </LoadedPage>
      {order && role && <ActionBar order={order} role={role} />}
    </Column>
  )
}

function Cards({ order, role, version }: { order: Order; role: Role; version: number }) {
  const dispatch = useAppDispatch()
  const { bottom } = useSafeAreaInsets()
  const { order_id, product_id } = order
  const isSeller = role === 'seller'
  const rules = orderRules(order, role)
  const other = order[otherRole(role)]
  const tip = useDriverTip(order, role)

  return (
    <Column pad={10} gap={10} style={{ marginBottom: bottom }}>
      <OrderFacts order={order} role={role} />
      <ShipmentDetail order={order} mayDispute={rules.dispute} />
      {other && (
        <Card pad={edge}>
          <SellerCard page="order" seller={other} itemId={product_id} isBuyer={isSeller} />
        </Card>
      )}

      <DrawnNext>
        {rules.review && (
          <ReviewPopUp order={order} tip={tip} onReviewAdd={() => dispatch(orderDetails.ask(order_id))} />
        )}
        <D2DDetails order={order} role={role} />
        <StatusCard order={order} role={role} />
        <OrderShipping order={order} isSeller={isSeller} />
        {rules.homeAddress && <HomeAddress order={order} />}
        {rules.dropOff && <DropOffComponent vendorId={order.vendor?.vendor_id} isSeller={isSeller} />}

        <OrderTotal order={order} role={role} tip={tip} />
        {hasDriver(order) && <ExtraChargesCard of={{ order_id }} isSeller={isSeller} version={version} />}
        <OrderHelp order={order} />
      </DrawnNext>
    </Column>
  )
}

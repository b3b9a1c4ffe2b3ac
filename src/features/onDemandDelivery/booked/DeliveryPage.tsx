import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { DeliveryDetails } from '@/features/delivery/DeliveryDetails'
import { readItems } from '@/features/delivery/rules/items'
import { CodeRow } from '@/features/orderRecord/CodeRow'
import { ExtraChargesCard } from '@/features/orderRecord/ExtraChargesCard'
import { OrderActivity } from '@/features/orderRecord/OrderActivity'
import { OrderPageSkeleton } from '@/features/orderRecord/OrderPageSkeleton'
import { ReviewPopUp } from '@/features/orderRecord/ReviewPopUp'
import { ORDER_STATUS, ORDER_STATUS_NAME } from '@/features/orderRecord/rules/orderCodes'
import { useDriverTip } from '@/features/orderRecord/useDriverTip'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { statusRow } from '@/toolkit/rules/statusRow'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import { edge } from '@/toolkit/theme/tokens'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ListRow } from '@/toolkit/ui/layout/ListRow'
import { MoneyCard } from '@/toolkit/ui/layout/MoneyCard'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { Text } from '@/toolkit/ui/text/Text'
import { deliveryDetails } from '../openDelivery'
import { reviewableDelivery } from '../reviewableDelivery'
import { isRefunded, isWaiting } from '../rules/bookingRules'
import { codesOf, deliveryBlocks } from '../rules/deliveryBlocks'
import type { DeliveryOrderRecord } from '../types'
import { DeliveryFacts } from './DeliveryFacts'
import { paidRows, refundRows } from './paidRows'

/** One booked delivery, for whoever has booked it. */
export default function DeliveryPage({ route, navigation }: ScreenProps<'OnDemandDeliveryOrderDetails'>) {
  const { delivery_order_id } = route.params
  useLoginGate()
  const detail = useDetail(deliveryDetails, delivery_order_id, { followsPushes: true, reloadsOnReturn: true })

  return (
    <Column fill ground="page">
      <HeaderBar title="Delivery Details" />
      <LoadedPage request={detail} skeleton={<OrderPageSkeleton />}>
        {(delivery) => <Cards delivery={delivery} version={detail.loadedAt} />}
      </LoadedPage>
      {detail.data && isWaiting(detail.data.order_status) && (
        <FormBar
          kind="destructive"
          label="Cancel Delivery"
          onPress={() => navigation.navigate('OnDemandDeliveryCancelDelivery', { delivery_order_id })}
        />
      )}
    </Column>
  )
}

function Cards({ delivery, version }: { delivery: DeliveryOrderRecord; version: number }) {
  const dispatch = useAppDispatch()
  const { bottom } = useSafeAreaInsets()
  const { delivery_order_id, order_status } = delivery
  const status = statusRow(ORDER_STATUS, order_status)
  const { miles, charge, tax, tip, paid } = paidRows(delivery)
  const reviewable = reviewableDelivery(delivery)
  const givenTip = useDriverTip(reviewable, 'buyer')
  const dispute = () => RootNavigation.navigate('DisputeOrder', { order_id: delivery_order_id, onDemandDelivery: true })

  return (
    <Column pad={10} gap={10} style={{ marginBottom: bottom }}>
      <DeliveryFacts delivery={delivery}>
        <Row justify="between" gap={16} padY={4}>
          <Text color="secondary" style={{ flexShrink: 1 }}>
            Delivery Status
          </Text>
          <Column style={{ flexShrink: 1 }}>
            {status && <StatusBadge label={status.name} color={status.color} />}
          </Column>
        </Row>
      </DeliveryFacts>
      <Card pad={edge} gap={12}>
        <OrderActivity log={delivery.orderLog} />
        {codesOf(delivery).map((code) => (
          <CodeRow key={code.title} {...code} />
        ))}
      </Card>
      {order_status === ORDER_STATUS_NAME.DRIVER_DELIVERY_COMPLETE && (
        <ReviewPopUp
          order={reviewable}
          tip={givenTip}
          onReviewAdd={() => dispatch(deliveryDetails.ask(delivery_order_id))}
        />
      )}
      <DeliveryDetails blocks={deliveryBlocks(delivery, readItems(delivery.items), delivery.driverDetail)} />

      <MoneyCard title="Order Summary" rows={[miles, charge, tax, tip]} total={paid} />
      {isRefunded(order_status) && <MoneyCard title="Refund Details" {...refundRows(delivery)} />}
      <ExtraChargesCard of={{ delivery_order_id }} version={version} />
      <Card padX={edge} padY={0}>
        <ListRow title="Dispute Order" onPress={dispute} />
      </Card>
    </Column>
  )
}

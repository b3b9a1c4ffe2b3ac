import { client } from '@/core/api/client'
import { useAppSelector } from '@/core/store/hooks'
import { HandOverCode } from '@/features/orderRecord/HandOverCode'
import { OrderActivity } from '@/features/orderRecord/OrderActivity'
import { ORDER_STATUS, ORDER_STATUS_NAME as status } from '@/features/orderRecord/rules/orderCodes'
import { orderRules } from '@/features/orderRecord/rules/orderRules'
import type { Order, Role } from '@/features/orderRecord/types'
import { ShipOrder } from '@/features/shipping/ShipOrder'
import { statusRow } from '@/toolkit/rules/statusRow'
import { edge } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { CancelDeliveryNotes } from '../CancelDeliveryNotes'
import { MarkOrder } from './MarkOrder'

const failureNotes: Record<string, { title: string; text: string }> = {
  [status.SHIPPING_FAILED]: {
    title: 'Shipping Failed',
    text: 'Order was not shipped as per Vicinora time policy. Order is automatically cancelled and full amount is refunded to buyer.',
  },
  [status.CANCELLED_DROPOFF_FAILED]: {
    title: 'Drop-off failed',
    text: 'Order was not Drop-off in given time as per Vicinora Drop-Off policy. Order is automatically cancelled and full amount is refunded to buyer.',
  },
  [status.PICKUP_FAILED]: {
    title: 'Pick-Up failed',
    text: 'Order was not Picked-Up as per Vicinora time policy. Order is expired and Seller will be paid for product. Contact Vicinora support for help.',
  },
}

/** Where the order stands, what that means, and what the viewer can do to move it on. */
export function StatusCard({ order, role }: { order: Order; role: Role }) {
  const rules = orderRules(order, role)
  const failure = failureNotes[order.order_status]
  // Any other server than the local back-end takes it for a parcel that can be picked up.
  const knowsHandOver = useAppSelector(() => client.remembersAttempts())
  return (
    <Card pad={edge} gap={12}>
      <ShipOrder order={order} isSeller={role === 'seller'} />
      <Row gap={12}>
        <Column fill>
          <Heading>Order Status</Heading>
          <OrderActivity log={order.orderLog} />
        </Column>
        <Row justify="center" ground="star" radius="sheet" padX={12} padY={8} style={{ width: '55%', minHeight: 36 }}>
          <Text variant="title" align="center" aria-live="polite" style={{ flexShrink: 1 }}>
            {statusRow(ORDER_STATUS, order.order_status)?.name}
          </Text>
        </Row>
      </Row>

      {rules.cancelledDeliveryNote && <CancelDeliveryNotes when="after" />}
      {failure && (
        <Column gap={2}>
          <Text weight="bold">{failure.title}</Text>
          <Text color="secondary">{failure.text}</Text>
        </Column>
      )}

      <HandOverCode order={order} role={role} />
      {rules.readyForPickUp && <MarkOrder as="readyForPickUp" order_id={order.order_id} />}
      {rules.handOver && knowsHandOver && <MarkOrder as="handOver" order_id={order.order_id} />}
    </Card>
  )
}

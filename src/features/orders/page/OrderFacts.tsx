import type { Order, Role } from '@/features/orderRecord/types'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { formatDay, wallClockText } from '@/toolkit/rules/dates'
import { dollars } from '@/toolkit/rules/money'
import { edge } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { ListRow } from '@/toolkit/ui/layout/ListRow'
import { useWaysToCancel } from './useWaysToCancel'

/** Only a date that is written like the server's others can be rewritten. */
const dayOf = (text: string) => (/^\d{4}-\d\d-\d\d/.test(text) ? wallClockText(text, 'MMM DD, YYYY') : text)

export function OrderFacts({ order, role }: { order: Order; role: Role }) {
  const { create_at, order_no, order_type, dropoff_expire_date, pay_amount } = order
  const { cancelOrder } = useWaysToCancel(order, role)
  const dropsOff = role === 'seller' && order_type === ORDER_TYPE.PICKUP
  return (
    <Card padX={edge} padY={0}>
      <Column padY={8}>
        {create_at ? <LabelValue label="Order Date" value={formatDay(create_at)} /> : null}
        {order_no ? <LabelValue label="Order Id" value={order_no} /> : null}
        {dropsOff && <LabelValue label="DropOff Expiry Date" value={dayOf(dropoff_expire_date)} />}
        {role === 'buyer' && <LabelValue label="Order Total" value={dollars(pay_amount)} look="bold" />}
      </Column>
      <Divider />
      <ListRow title="Cancel Order" onPress={cancelOrder} />
    </Card>
  )
}

import { useAppDispatch } from '@/core/store/hooks'
import { editDelivery } from '@/features/doorToDoor/editDelivery'
import { orderRules } from '@/features/orderRecord/rules/orderRules'
import type { Order, Role } from '@/features/orderRecord/types'
import { HomeDeliveryOffer } from '@/features/shipping/HomeDeliveryOffer'
import { mayAddDelivery } from '@/features/shipping/rules/addedDelivery'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Row } from '@/toolkit/ui/layout/Box'
import { useWaysToCancel } from './useWaysToCancel'

/** What the longest label needs. On small phones, two buttons stand one above the other. */
const leastWidth = 168

/** The ways in which the viewer can still change the order. */
export function ActionBar({ order, role }: { order: Order; role: Role }) {
  const dispatch = useAppDispatch()
  const { cancelOrder, cancelDelivery } = useWaysToCancel(order, role)
  const rules = orderRules(order, role)
  const edit = () => dispatch(editDelivery(order.order_id))

  const buttons = [
    rules.cancel && <AppButton key="cancel" fill kind="destructive" label="CANCEL & REFUND" onPress={cancelOrder} />,
    rules.cancelDelivery && (
      <AppButton key="driver" fill kind="destructive" label="CANCEL DELIVERY" onPress={cancelDelivery} />
    ),
    rules.editDelivery && <AppButton key="edit" fill label="EDIT DELIVERY" onPress={edit} />,
    role === 'buyer' && mayAddDelivery(order) && <HomeDeliveryOffer key="home" order={order} />,
  ].filter((button) => button !== false)
  if (buttons.length === 0) return null

  return (
    <BottomBar wrap>
      {buttons.map((button) => (
        <Row key={button.key} fill style={{ minWidth: leastWidth }}>
          {button}
        </Row>
      ))}
    </BottomBar>
  )
}

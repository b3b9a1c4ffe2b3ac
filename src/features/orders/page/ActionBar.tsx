import { orderRules } from '@/features/orderRecord/rules/orderRules'
import type { Order, Role } from '@/features/orderRecord/types'
import { HomeDeliveryOffer } from '@/features/shipping/HomeDeliveryOffer'
import { mayAddDelivery } from '@/features/shipping/rules/addedDelivery'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { useCancelling } from './useCancelling'

/** The ways in which the viewer can still change the order. */
export function ActionBar({ order, role }: { order: Order; role: Role }) {
  const { cancelOrder, cancelDelivery } = useCancelling(order.order_id, role)
  const rules = orderRules(order, role)
  const offersDelivery = role === 'buyer' && mayAddDelivery(order)
  if (!rules.cancel && !rules.cancelDelivery && !offersDelivery) return null

  return (
    <BottomBar>
      {rules.cancel && <AppButton fill kind="destructive" label="CANCEL & REFUND" onPress={cancelOrder} />}
      {rules.cancelDelivery && <AppButton fill kind="destructive" label="CANCEL DELIVERY" onPress={cancelDelivery} />}
      {offersDelivery && <HomeDeliveryOffer order={order} />}
    </BottomBar>
  )
}

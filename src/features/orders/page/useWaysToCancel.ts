import { useNavigation } from '@react-navigation/native'
import { alert } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import { checkOrderStatus } from '@/features/orderRecord/checkOrderStatus'
import { mayCancel, mayCancelDelivery, whyNotCancel } from '@/features/orderRecord/rules/mayCancel'
import type { Order, Role } from '@/features/orderRecord/types'

/** The two ways into cancelling. Each first makes sure that the order still allows it. */
export function useWaysToCancel(shown: Order, role: Role) {
  const { order_id } = shown
  const dispatch = useAppDispatch()
  const navigation = useNavigation()

  return {
    async cancelOrder() {
      // The page has a row for it in every status. Only where the order could be cancelled before, something has changed.
      const couldCancel = mayCancel(shown, role)
      const order = await dispatch(checkOrderStatus(order_id, (order) => !couldCancel || mayCancel(order, role)))
      if (!order) return
      if (!mayCancel(order, role)) return alert('Cancel Order', whyNotCancel(order, role))
      // A buyer cancels all of it and gives no reason, so has nothing to choose.
      navigation.navigate(role === 'seller' ? 'CancelAndRedundStepOne' : 'CancelAndRedundStepTwo', { order_id })
    },
    async cancelDelivery() {
      if (!(await dispatch(checkOrderStatus(order_id, (order) => mayCancelDelivery(order, role))))) return
      navigation.navigate('CancelAndRedundStepTwo', { order_id, cancel_d2d: true })
    },
  }
}

import { useNavigation } from '@react-navigation/native'
import { useAppDispatch } from '@/core/store/hooks'
import { checkOrderStatus } from '@/features/orderRecord/checkOrderStatus'
import { mayCancel, mayCancelDelivery } from '@/features/orderRecord/rules/mayCancel'
import type { Role } from '@/features/orderRecord/types'

/** The two ways into cancelling. Each first makes sure that the order still allows it. */
export function useWaysToCancel(order_id: string, role: Role) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()

  return {
    async cancelOrder() {
      if (!(await dispatch(checkOrderStatus(order_id, (order) => mayCancel(order, role))))) return
      // A buyer cancels all of it and gives no reason, so has nothing to choose.
      navigation.navigate(role === 'seller' ? 'CancelAndRedundStepOne' : 'CancelAndRedundStepTwo', { order_id })
    },
    async cancelDelivery() {
      if (!(await dispatch(checkOrderStatus(order_id, (order) => mayCancelDelivery(order, role))))) return
      navigation.navigate('CancelAndRedundStepTwo', { order_id, cancel_d2d: true })
    },
  }
}

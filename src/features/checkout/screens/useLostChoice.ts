import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { toast } from '@/core/signals/overlays'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { leavePurchase } from '@/features/purchase/leavePurchase'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { Checkout } from '../rules/checkout'
import { lostChoice } from '../rules/lostChoice'

/** Leads from a checkout that can't go on to where the buyer chooses again. An order that is being sent is waited for. */
export function useLostChoice(checkout: Checkout, isSending: boolean) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const order_id = checkout.purchase.editDeliverOrderData?.order_id
  const isChange = order_id !== undefined
  const changed = useAppSelector((state) => (isChange ? orderDetails.find(state, order_id) : null))
  const lost = lostChoice(checkout, changed)

  useEffect(() => {
    if (!lost || isSending || !isFocused || !navigation.isFocused()) return
    if (isChange) dispatch(leavePurchase())
    else RootNavigation.backToStart()
    toast(lost)
  }, [dispatch, isChange, isFocused, isSending, lost, navigation])
}

import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { getOrderBadgeCounts } from './badgeCounts'

/** The counts for a hub's tabs, asked for whenever the hub comes to the front. `refresh` is for a tab's `onChoose`. */
export function useBadgeCounts() {
  const dispatch = useAppDispatch()
  const counts = useAppSelector((state) => state.badgeCounts)
  const refresh = useCallback(() => void dispatch(getOrderBadgeCounts()), [dispatch])
  useFocusEffect(refresh)
  return { ...counts, refresh }
}

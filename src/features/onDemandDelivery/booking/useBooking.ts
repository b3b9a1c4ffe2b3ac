import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { useEndFlow } from '@/navigation/useEndFlow'
import { changeODD } from '../bookingSlice'
import type { BookingDraft } from '../types'

/** The draft, for a step. One that is opened without what it `needs`, as by its route, leads to the first step. */
export function useBooking(needs: (draft: BookingDraft) => unknown = () => true) {
  const dispatch = useAppDispatch()
  const endFlow = useEndFlow()
  const draft = useAppSelector((state) => state.onDemandDelivery)
  const isLost = useIsFocused() && !needs(draft)

  const beginAgain = useEffectEvent(() => endFlow('OnDemandDeliveryAddress'))
  useEffect(() => {
    if (isLost) beginAgain()
  }, [isLost])

  return [draft, (changes: Partial<BookingDraft>) => void dispatch(changeODD(changes))] as const
}

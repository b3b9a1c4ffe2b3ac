import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { ListContent } from '@/toolkit/lists/List'
import { useRequest } from '@/toolkit/screens/useRequest'
import { offers } from './offerDetails'
import { fetchOfferList } from './offerListSlice'
import type { OfferRow } from './types'

/** The rows of `YourOffersTab`, for the chosen filter. The screen holds them, so that they are there when the tab is chosen. */
export function useOfferList(): ListContent<OfferRow> {
  const dispatch = useAppDispatch()
  const filter = useAppSelector((state) => state.offerList.filter)
  const rows = useAppSelector((state) => state.offerList.lists[filter])
  const request = useRequest(() => dispatch(fetchOfferList(filter)), `offers ${filter}`, {
    reloadsOnReturn: true,
    followsPushes: true,
  })
  return { ...request, rows, kind: offers }
}

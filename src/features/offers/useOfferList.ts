import { useAppSelector } from '@/core/store/hooks'
import { useList } from '@/toolkit/lists/useList'
import { offerKind } from './offerDetails'
import { getOffers } from './requests'
import type { OfferRow } from './types'

/** The rows of `YourOffersTab`, for the chosen filter. */
export function useOfferList() {
  const filter = useAppSelector((state) => state.offerList.filter)
  return useList({
    key: `offers ${filter}`,
    kind: offerKind,
    load: () => getOffers({ filter }),
    read: (row: OfferRow) => row,
    reloadsOnReturn: true,
    followsPushes: true,
  })
}

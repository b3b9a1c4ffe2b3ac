import { useEffect, useEffectEvent, useState } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { useZipLookup } from '@/features/accounts/useZipLookup'
import { liesIn } from '@/features/delivery/rules/addresses'
import { fillDraft } from '@/features/listing/addProductSlice'
import { useRequest } from '@/toolkit/screens/useRequest'
import { getProductD2DAddress } from './requests'

/**
 * Gives a draft without a pick-up address the seller's last one, unless that lies in another town than the listing.
 * True until that is settled: nothing can be typed before, so nothing typed is replaced.
 */
export function useLastPickUp({ isBusy, place: town }: ReturnType<typeof useZipLookup>) {
  const dispatch = useAppDispatch()
  const [isPending, setPending] = useState(useAppSelector((state) => state.addProduct.D2DAddress === ''))
  const { data: last, state } = useRequest(() => getProductD2DAddress(), isPending ? 'last pick-up address' : null)

  const settle = useEffectEvent(() => {
    setPending(false)
    if (!last?.d2d_address || (town && !liesIn(last.d2d_address, town))) return
    const { d2d_address, d2d_place_id, d2d_apartment_no } = last
    dispatch(fillDraft({ D2DAddress: d2d_address, D2DAddressPlaceId: d2d_place_id, D2DAppartment: d2d_apartment_no }))
  })
  const canSettle = isPending && state !== 'loading' && !isBusy
  useEffect(() => {
    if (canSettle) settle()
  }, [canSettle])

  return isPending
}

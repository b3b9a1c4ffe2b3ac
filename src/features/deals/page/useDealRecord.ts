import { useEffect } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import type { DetailRecords } from '@/core/store/detailRecords'
import { useAppDispatch } from '@/core/store/hooks'
import { useDetail } from '@/toolkit/screens/useDetail'
import { useReopened } from '@/toolkit/screens/useReopened'

/**
 * The record of a deal or of a purchase. It loads with each visit, since others buy the same vouchers, and the settings
 * once, since the seller's card follows them. `opened` is the route's parameters: a push for the page in front has news.
 */
export function useDealRecord<Thing extends object, Whole extends Thing>(
  details: DetailRecords<Thing, Whole>,
  id: string,
  opened: object,
) {
  const dispatch = useAppDispatch()
  useEffect(() => void dispatch(fetchSettings()), [dispatch])
  useReopened(opened, () => void dispatch(details.ask(id)))
  return useDetail(details, id, { reloadsOnReturn: true })
}

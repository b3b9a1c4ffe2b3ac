import { useEffect, useEffectEvent, useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { changePurchase } from '@/features/purchase/buyNowSlice'
import { changeHomeDelivery } from '../homeDeliverySlice'
import type { HomeDeliveryDraft } from '../types'
import { askAboutZipcode, broughtBy, type Goods, type Service } from './askAboutZipcode'

/**
 * Asks whether a zip code is served, and fills in what follows from a yes. Only the newest question's answer counts. One
 * that the draft has kept is asked about at once.
 */
export function useZipcodeCheck(goods: Goods, draft: Pick<HomeDeliveryDraft, 'zipcode' | 'city'>) {
  const dispatch = useAppDispatch()
  const [asked, setAsked] = useState(draft.zipcode.length === 5 ? { zipcode: draft.zipcode } : null)
  const [answer, setAnswer] = useState<Service['is']>('unknown')

  const ask = useEffectEvent((zipcode: string) => askAboutZipcode(zipcode, goods))
  const take = useEffectEvent((service: Service) => {
    setAsked(null)
    // Without an answer, an earlier one about this zip code still holds.
    if (service.is !== 'unknown') setAnswer(service.is)
    if (service.is !== 'served') return
    const { place, vendor } = service
    dispatch(changeHomeDelivery({ city: draft.city || place.city_name, state: place.state_name, tax: place.sales_tax }))
    if (vendor && !goods.order) dispatch(changePurchase(broughtBy(vendor)))
  })

  useEffect(() => {
    if (!asked) return
    let isCurrent = true
    void ask(asked.zipcode).then((service) => isCurrent && take(service))
    return () => void (isCurrent = false)
  }, [asked])

  return {
    answer,
    isBusy: asked !== null,
    check: (zipcode: string) => setAsked({ zipcode }),
    /** For when the zip code changes. */
    forget: () => {
      setAsked(null)
      setAnswer('unknown')
    },
  }
}

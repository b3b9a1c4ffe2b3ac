import { useEffect, useEffectEvent, useState } from 'react'
import { getUserProfile } from '@/core/session/getUserProfile'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { UserRecord } from '@/core/types'
import { editAddress } from './shippingDraft'

/** How long the form waits for the profile, in milliseconds. */
const patience = 2000

/** Fills a blank address with the one that the buyer has asked to be remembered. True while the form should wait. */
export function useRememberedAddress(lookUp: (zipcode: string) => void) {
  const dispatch = useAppDispatch()
  const isBlank = useAppSelector(({ buyNow: { name, addressLine1, addressLine2, zipcode, city } }) =>
    [name, addressLine1, addressLine2, zipcode, city].every((field) => !field),
  )
  const [wasBlank] = useState(isBlank)
  const [isWaiting, setWaiting] = useState(isBlank)

  const fill = useEffectEvent((profile: UserRecord) => {
    const { shipping_name: name, shipping_address1 = '', shipping_address2 = '', shipping_zipcode = '' } = profile
    // A late answer leaves alone what has been typed meanwhile.
    if (!isBlank || profile.remember_shipping_details !== '1' || !name) return
    const zipcode = shipping_zipcode === '0' ? '' : shipping_zipcode
    const lines = { addressLine1: shipping_address1, addressLine2: shipping_address2 }
    dispatch(editAddress({ name, ...lines, zipcode, rememberShippingDetails: true }))
    lookUp(zipcode)
  })

  useEffect(() => {
    if (!wasBlank) return
    let isOpen = true
    const timer = setTimeout(() => setWaiting(false), patience)
    void getUserProfile().then(({ ok, data }) => {
      if (isOpen && ok && data) fill(data)
      setWaiting(false)
    })
    return () => {
      isOpen = false
      clearTimeout(timer)
    }
  }, [wasBlank])

  return isWaiting
}

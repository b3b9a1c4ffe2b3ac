import { useState } from 'react'
import { getZipcode } from '@/toolkit/places'
import { getCurrentLocation, locationRequest } from '@/toolkit/position'
import { useSubmit } from '@/toolkit/useSubmit'
import { LocationEnablePopUp } from './LocationEnablePopUp'

/** Finds the zip code where the phone is. The screen draws `popUp`, for people who have refused the use of it. */
export function useZipFromPosition(onFound: (zipcode: string) => void) {
  const [isBlocked, setBlocked] = useState(false)

  const [findZipcode, isFinding] = useSubmit(async () => {
    const verdict = await locationRequest()
    if (verdict === 'blocked') setBlocked(true)
    if (verdict !== 'granted') return
    const position = await getCurrentLocation()
    const zipcode = position && (await getZipcode(position))
    if (zipcode) onFound(zipcode)
  })

  const popUp = <LocationEnablePopUp enable={isBlocked} onClose={() => setBlocked(false)} />
  return { findZipcode, isFinding, popUp }
}

import { useState } from 'react'
import { getZipcode } from '@/toolkit/places'
import { getCurrentLocation, locationRequest } from '@/toolkit/position'
import { useSubmit } from '@/toolkit/useSubmit'

/** Finds the zip code of the phone's position. `MyLocationButton` starts the search. */
export function useZipFromPosition(onFound: (zipcode: string) => void) {
  const [isBlocked, setBlocked] = useState(false)

  const [find, isFinding] = useSubmit(async () => {
    const verdict = await locationRequest()
    if (verdict === 'blocked') setBlocked(true)
    if (verdict !== 'granted') return
    const position = await getCurrentLocation()
    const zipcode = position && (await getZipcode(position))
    if (zipcode) onFound(zipcode)
  })

  return { find, isFinding, isBlocked, dismiss: () => setBlocked(false) }
}

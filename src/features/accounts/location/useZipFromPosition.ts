import { useState } from 'react'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { getZipcode } from '@/toolkit/outside/places'
import { getCurrentLocation, locationRequest } from '@/toolkit/outside/position'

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

import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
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
    if (!position) return
    const zipcode = await getZipcode(position)
    if (zipcode) onFound(zipcode)
    else toast('No zip code was found for your position.')
  })

  return { find, isFinding, isBlocked, dismiss: () => setBlocked(false) }
}

import { useLayoutEffect, useRef, useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { getZipcode } from '@/toolkit/outside/places'
import { getCurrentLocation, locationRequest } from '@/toolkit/outside/position'

/**
 * Finds the zip code of the phone's position, for a field that holds the `typed` one. What is typed meanwhile stays.
 * `MyLocationButton` starts the search.
 */
export function useZipFromPosition(typed: string, onFound: (zipcode: string) => void) {
  const [isBlocked, setBlocked] = useState(false)
  const latest = useRef(typed)
  useLayoutEffect(() => void (latest.current = typed))

  const [find, isFinding] = useSubmit(async () => {
    const before = latest.current
    const verdict = await locationRequest()
    if (verdict === 'blocked') setBlocked(true)
    if (verdict !== 'granted') return
    const position = await getCurrentLocation()
    if (!position) return
    const zipcode = await getZipcode(position)
    if (latest.current !== before) return
    if (zipcode) onFound(zipcode)
    else toast('No zip code was found for your position.')
  })

  return { find, isFinding, isBlocked, dismiss: () => setBlocked(false) }
}

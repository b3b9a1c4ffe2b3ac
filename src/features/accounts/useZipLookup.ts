import { useEffect, useEffectEvent, useState } from 'react'
import { whenConnected } from '@/core/api/whenConnected'
import { getCityAndState } from './requests'
import type { ZipcodePlace } from './types'

interface Options {
  /** A code that is looked up at once. A stored one, whose place the form has already, is not named here. */
  first?: string
  /** Gets null when the code changes or proves unknown, and the place once it is found. */
  onPlace?: (place: ZipcodePlace | null) => void
  /** The server knows no such code. Not called when no answer came, which says nothing about the code. */
  onUnknown?: () => void
}

type Lookup =
  | { state: 'idle' | 'unknown' }
  | { state: 'busy' | 'unanswered'; zipcode: string; retries: number }
  | { state: 'found'; place: ZipcodePlace }

const zipcodeLength = 5

const lookupOf = (zipcode = ''): Lookup =>
  zipcode.length === zipcodeLength ? { state: 'busy', zipcode, retries: 0 } : { state: 'idle' }

/**
 * Finds the place of the zip code in a form. Call `lookUp` with each change of the code, also where the form empties or
 * fills it: that drops the place, and asks once the code is complete. Only the newest code's answer counts, and one that
 * was lost is asked for again.
 */
export function useZipLookup({ first, onPlace, onUnknown }: Options = {}) {
  const [lookup, setLookup] = useState(lookupOf(first))

  const found = useEffectEvent((place: ZipcodePlace) => {
    setLookup({ state: 'found', place })
    onPlace?.(place)
  })
  const refused = useEffectEvent(() => {
    setLookup({ state: 'unknown' })
    onPlace?.(null)
    onUnknown?.()
  })

  useEffect(() => {
    if (lookup.state === 'unanswered') {
      return whenConnected(() => setLookup({ ...lookup, state: 'busy', retries: lookup.retries + 1 }), lookup.retries)
    }
    if (lookup.state !== 'busy') return
    let isCurrent = true
    void getCityAndState({ zipcode: lookup.zipcode }).then(({ ok, data, failure }) => {
      if (!isCurrent) return
      if (failure) setLookup({ ...lookup, state: 'unanswered' })
      else if (ok && data) found(data)
      else refused()
    })
    return () => void (isCurrent = false)
  }, [lookup])

  const lookUp = (zipcode: string) => {
    onPlace?.(null)
    setLookup(lookupOf(zipcode))
  }

  return {
    lookUp,
    /** For the keyboard's submit key: asks about the code as it stands, even a short one. The form keeps its place meanwhile. */
    verify: (zipcode: string) => setLookup({ state: 'busy', zipcode, retries: 0 }),
    state: lookup.state,
    isBusy: lookup.state === 'busy',
    place: lookup.state === 'found' ? lookup.place : null,
  }
}

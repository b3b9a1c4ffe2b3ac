import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'
import type { LocationRecord } from '@/core/types'
import { findTown } from './requests'

const zipcodeLength = 5

/** Looks up the town of a zip code once it is complete. `known` is a place whose town needs no request. */
export function useTown(zipcode: string, known: LocationRecord | null) {
  const [found, setFound] = useState<{ zip?: string; address: string | null }>(known ?? { address: null })
  const isFound = found.zip === zipcode
  const isLooking = !isFound && zipcode.length === zipcodeLength

  useEffect(() => {
    if (!isLooking) return
    let isCurrent = true
    void findTown(zipcode).then((address) => {
      if (!isCurrent) return
      setFound({ zip: zipcode, address })
      if (address) Keyboard.dismiss()
    })
    return () => void (isCurrent = false)
  }, [zipcode, isLooking])

  return { town: isFound ? found.address : null, isLooking }
}

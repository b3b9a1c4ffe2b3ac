import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'
import type { LocationRecord } from '@/core/types'
import { findTown } from './requests'

const zipcodeLength = 5

/** The town of the zip code in a field, looked up once its digits are all there. `known` needs no look-up. */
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

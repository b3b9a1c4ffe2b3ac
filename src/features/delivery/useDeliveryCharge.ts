import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { getDistanceBetweenPlacesForD2D } from '@/toolkit/outside/places'
import { fetchD2DCharges } from './requests'
import { noRoadThere } from './rules/addresses'
import type { DeliveryCharges, DeliveryChargesFormData } from './types'

interface Options {
  origin: string
  destination: string
  fields: Omit<DeliveryChargesFormData, 'miles'>
  /** A price that needs no asking. */
  fixedCharge?: string
  /** What the draft holds. It gets null with each new calculation, and nothing more if that fails. */
  charges: DeliveryCharges | null
  onChange: (charges: DeliveryCharges | null) => void
}

/** Measures a delivery and asks for its charge, each time that the screen is shown. */
export function useDeliveryCharge({ origin, destination, fields, fixedCharge, charges, onChange }: Options) {
  const isFocused = useIsFocused()
  const [miles, setMiles] = useState<string | null>(null)
  /** The calculation that counts. An answer to any other may be for other items. */
  const running = useRef<object>(null)

  const [isBusy, setBusy] = useState(false)

  const chargeFor = async (distance: string) =>
    fixedCharge ?? (await fetchD2DCharges({ ...fields, miles: distance })).data?.charges_per_mile

  const calculate = async () => {
    const turn = (running.current = {})
    setBusy(true)
    onChange(null)
    const distance = await getDistanceBetweenPlacesForD2D(origin, destination)
    if (running.current !== turn) return
    setMiles(distance)
    if (distance === null) toast('The distance could not be measured. Please try again.')
    const charges_per_mile = distance && (await chargeFor(distance))
    if (running.current !== turn) return
    running.current = null
    setBusy(false)
    if (distance && charges_per_mile) onChange({ miles: distance, charges_per_mile })
  }

  const start = useEffectEvent(calculate)
  useEffect(() => {
    if (!isFocused) return
    void start()
    return () => void (running.current = null)
  }, [isFocused])

  return {
    miles,
    isBusy,
    /** For "Next": why it has to wait, if so. A calculation that has failed is made again. */
    problem() {
      if (miles === '0') return noRoadThere
      if (charges) return undefined
      if (!running.current) void calculate()
      return 'Please wait charges are loading.'
    },
  }
}

import { useEffect, useEffectEvent } from 'react'
import { getShippingLastAddedAddressInProduct } from '@/features/shipping/requests'
import { fiveDigits } from '@/features/shipping/rules/addresses'
import type { ShipFrom } from '../types'

type Street = Pick<ShipFrom, 'name' | 'addressLine1' | 'addressLine2' | 'zipcode'>

/** Fills an empty form with the address that the seller last shipped from, unless they begin to type first. */
export function useLastShipFrom(form: ShipFrom, fill: (address: Street) => void) {
  const isEmpty = useEffectEvent(
    () => !(form.name || form.addressLine1 || form.addressLine2 || form.city || form.zipcode),
  )
  const offer = useEffectEvent((address: Street) => isEmpty() && fill(address))

  useEffect(() => {
    if (!isEmpty()) return
    let isOpen = true
    void getShippingLastAddedAddressInProduct().then(({ data }) => {
      if (!isOpen || !data?.shippo_street1) return
      const zipcode = fiveDigits(data.shippo_zipcode)
      offer({
        name: data.shippo_name,
        addressLine1: data.shippo_street1,
        addressLine2: data.shippo_street2,
        zipcode: zipcode === '0' ? '' : zipcode,
      })
    })
    return () => void (isOpen = false)
  }, [])
}

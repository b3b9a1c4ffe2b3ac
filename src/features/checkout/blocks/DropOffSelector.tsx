import { useState } from 'react'
import { LocationPicker } from '@/features/delivery/LocationPicker'
import type { VendorRecord } from '@/features/product/types'
import type { FieldNotes } from '@/toolkit/ui/fields/Field'
import { PickerField } from '@/toolkit/ui/fields/PickerField'

interface Props extends Pick<FieldNotes, 'error'> {
  dropoffList: readonly VendorRecord[]
  /** The id of the chosen one, in a list. */
  value: readonly string[]
  onChange: (vendor: VendorRecord) => void
}

/** The shop at which the buyer collects the purchase. */
export function DropOffSelector({ dropoffList, value, onChange, error }: Props) {
  const [isOpen, setOpen] = useState(false)
  const vendorOf = ([id]: readonly string[]) => dropoffList.find(({ vendor_id }) => vendor_id === id)

  const choose = (ids: string[]) => {
    const vendor = vendorOf(ids)
    if (vendor) onChange(vendor)
  }

  return (
    <>
      <PickerField
        label="Pick Up location"
        placeholder="Choose pickup locations..."
        value={vendorOf(value)?.first_name}
        error={error}
        onPress={() => setOpen(true)}
      />
      <LocationPicker
        purpose="pickUp"
        vendors={dropoffList}
        value={value}
        onChange={choose}
        visible={isOpen}
        onClose={() => setOpen(false)}
      />
    </>
  )
}

import type { VendorRecord } from '@/features/product/types'
import { holdsTyped } from '@/toolkit/rules/searchWords'
import { locationLine } from '../rules/locationLine'

/** The points whose name or address holds the search text, in their order, but those of `first` ahead of the rest. */
export function shownLocations(vendors: readonly VendorRecord[], search: string, first: readonly string[]) {
  const isSought = holdsTyped(search)
  const found = vendors.filter((vendor) => [vendor.first_name, locationLine(vendor)].some(isSought))
  const leads = ({ vendor_id }: VendorRecord) => first.includes(vendor_id)
  return [...found.filter(leads), ...found.filter((vendor) => !leads(vendor))]
}

import type { VendorRecord } from '@/features/product/types'
import { addressText } from '@/toolkit/rules/addressText'

type Address = Partial<Pick<VendorRecord, 'address_one' | 'address_two' | 'city_name' | 'state_name' | 'zipcode'>>

/** A drop-off point's address in one line: "12 Main Street, Franklin, TN - 37064". */
export const locationLine = ({ address_one, address_two, city_name, state_name, zipcode }: Address) =>
  addressText([address_one, address_two, city_name, state_name], zipcode)

import type { VendorRecord } from '@/features/product/types'

type Address = Pick<VendorRecord, 'address_one' | 'address_two' | 'city_name' | 'state_name' | 'zipcode'>

/** A drop-off point's address in one line: "12 Main Street, Franklin, TN - 37064". */
export function locationLine({ address_one, address_two, city_name, state_name, zipcode }: Address) {
  const street = [address_one, address_two].filter((part) => part?.trim())
  return [...street, city_name, `${state_name} - ${zipcode}`].join(', ')
}

import type { VendorRecord } from '@/features/product/types'
import { parseJSONList } from '@/toolkit/rules/json'

type Hours = VendorRecord['time']

/** Any field may be missing, and the hours may come as the JSON text of their list. */
type SentVendor = Partial<Omit<VendorRecord, 'time'>> & { time?: Hours | string }

const unlessBlank = (text: unknown) => (typeof text === 'string' && text.trim() ? text : '')

/** What the card of a drop-off location says. `hours` is null if it has none. */
export function vendorTexts(vendor: SentVendor) {
  const { city_name = '', state_name = '', zipcode = '', length = '', width = '', height = '', time } = vendor
  const weight = unlessBlank(vendor.weight)
  const streets = [vendor.address_one, vendor.address_two].filter(unlessBlank)
  const hours = Array.isArray(time) ? time : parseJSONList<Hours[number]>(time)
  return {
    address: [...streets, city_name, `${state_name} - ${zipcode}`].join(', '),
    limitsTitle: weight ? 'Allowed weight & size : ' : 'Allowed size : ',
    weight,
    size: `${length} x ${width} x ${height} (L x W x H)`,
    hours: time?.length ? hours.map((line) => line.time) : null,
    closed: unlessBlank(vendor.closed),
  }
}

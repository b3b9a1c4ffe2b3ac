import type { VendorRecord } from '@/features/product/types'
import { parseJSONList } from '@/toolkit/rules/json'
import { locationLine } from './locationLine'

type Hours = VendorRecord['time']

/** Any field may be missing, and the hours may come as the JSON text of their list. */
type SentVendor = Partial<Omit<VendorRecord, 'time'>> & { time?: Hours | string }

const unlessBlank = (text: unknown) => (typeof text === 'string' && text.trim() ? text : '')

/** What is told of a drop-off location, in its card and in its row. `hours` is null if it has none. */
export function vendorTexts(vendor: SentVendor) {
  const { length = '', width = '', height = '', time } = vendor
  const weight = unlessBlank(vendor.weight)
  const hours = parseJSONList<Hours[number]>(time)
  return {
    address: locationLine(vendor),
    limitsTitle: weight ? 'Allowed weight & size : ' : 'Allowed size : ',
    weight,
    size: `${length} x ${width} x ${height} (L x W x H)`,
    hours: time?.length ? hours.map((line) => line?.time) : null,
    closed: unlessBlank(vendor.closed),
  }
}

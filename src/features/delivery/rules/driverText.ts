import type { DriverRecord } from '../types'

/** What is known of a driver, a line each. Empty while there is none. */
export function driverText(driver: Partial<DriverRecord> | null) {
  const lines = {
    Name: driver?.name,
    'Vehicle No': driver?.vehicle_no,
    'Vehicle Details': driver?.vehicles_details,
    Mobile: driver?.phone,
    Email: driver?.email,
  }
  return Object.entries(lines)
    .flatMap(([label, value]) => (value ? `${label} - ${value}` : []))
    .join('\n')
}

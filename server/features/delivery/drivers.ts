/*
 * Keeps the two drivers in code and ties them to deliveries by id alone. Assigning picks a driver
 * by the delivery's isByCar and stores only the driver_id; reading looks that id up among the same
 * two records. If a driver_id is changed here, deliveries stored with the old one lose their
 * detail.
 */
import type { DriverRecord } from '@/features/delivery/types'
import type { Database } from '../../storage/database'
import { findDelivery, updateDelivery } from './deliveries'

const withVan: DriverRecord = {
  driver_id: '301',
  name: 'Luis Ferreira',
  vehicle_no: 'XKD 42M',
  vehicles_details: 'White cargo van',
  phone: '973-555-0161',
  email: 'luis@drivers.vicinora.example',
}

const withCar: DriverRecord = {
  driver_id: '302',
  name: 'Dana Whitfield',
  vehicle_no: 'R58 PLN',
  vehicles_details: 'Blue station wagon',
  phone: '973-555-0187',
  email: 'dana@drivers.vicinora.example',
}

/** Gives a delivery the driver whose vehicle it needs. */
export function assignDriver(db: Database, delivery_id: string) {
  // A delivery that isn't found counts as not by car, so the van is picked.
  const driver = findDelivery(db, delivery_id)?.isByCar ? withCar : withVan
  updateDelivery(db, delivery_id, { driver_id: driver.driver_id })
}

/** The `driverDetail` of an order: empty until its delivery has one. */
export function driverDetail(db: Database, deliveryId: string | null | undefined): DriverRecord | '' {
  const assigned = findDelivery(db, deliveryId)?.driver_id
  return [withVan, withCar].find(({ driver_id }) => driver_id === assigned) ?? ''
}

import type { DeliveryItem, DeliveryOption, DeliveryTiming } from '@/features/delivery/types'
import type { Database } from '../../storage/database'

/** One end of a delivery. */
export interface Door {
  address: string
  place_id: string
  apartment_no: string
  zipcode: string
  /** A note for the driver. */
  description: string
  options: DeliveryOption[]
}

export type Timing = Required<DeliveryTiming>

/** Its photos are names in the uploads. */
export type KeptItem = Omit<DeliveryItem, 'photo'> & { photo: string[] }

/** What somebody asks of a driver, checked and priced. Plain values, kept as JSON. */
export interface DeliveryRequest {
  buyer_id: string
  /** Both null for a booking on demand. */
  seller_id: string | null
  product_id: string | null
  /** A car has a fixed price, and neither options nor helpers. */
  isByCar: boolean
  pickup: Door
  dropoff: Door
  buyer_mobile: string
  /** The `option` and the `helper` of a row of `HELPER_OPTIONS`. */
  helper_option: string
  helpers: string
  items: KeptItem[]
  /** The times that were offered, the earliest first. */
  timings: Timing[]
  miles: string
  /** Before tax. */
  charge_cents: number
  /** What each side pays if the driver finds nobody at their door, in cents. */
  noShowFee: { buyer: number; seller: number }
}

/** What becomes of a request. */
interface Course {
  /** Null until the seller has accepted one of the times. */
  chosen_time: Timing | null
  seller_mobile: string
  driver_id: string | null
  /** What was charged for moving it and for calling it off, in cents. */
  delivery_change_fee: number
  delivery_cancel_fee: number
}

export interface Delivery extends DeliveryRequest, Course {
  delivery_id: string
}

type Row = Omit<Course, 'chosen_time'> & { delivery_id: string; request: string; chosen_time: string | null }

/** The delivery that an offer or order points to. */
export function findDelivery(db: Database, delivery_id: string | null | undefined): Delivery | undefined {
  const row = db.get<Row>('SELECT * FROM delivery WHERE delivery_id = ?', delivery_id)
  if (!row) return undefined
  const { request, chosen_time, ...course } = row
  return {
    ...(JSON.parse(request) as DeliveryRequest),
    ...course,
    chosen_time: chosen_time ? (JSON.parse(chosen_time) as Timing) : null,
  }
}

const columnsOf = ({ chosen_time, ...course }: Partial<Course>) => ({
  ...course,
  ...(chosen_time !== undefined && { chosen_time: chosen_time && JSON.stringify(chosen_time) }),
})

/** Keeps a request, and gives its `delivery_id`. */
export function addDelivery(db: Database, request: DeliveryRequest, course: Partial<Course> = {}) {
  const delivery_id = db.newId()
  db.insert('delivery', { delivery_id, request: JSON.stringify(request), ...columnsOf(course) })
  return delivery_id
}

export function updateDelivery(db: Database, delivery_id: string, changes: Partial<Course>) {
  db.update('delivery', { delivery_id }, columnsOf(changes))
}

/** Puts a changed request in the place of the earlier one. The chosen time and the driver stay. */
export function replaceRequest(db: Database, delivery_id: string, request: DeliveryRequest) {
  db.update('delivery', { delivery_id }, { request: JSON.stringify(request) })
}

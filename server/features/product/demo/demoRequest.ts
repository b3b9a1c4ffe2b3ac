import { HELPER_OPTIONS } from '@/features/delivery/rules/helpers'
import { productAsItem } from '@/features/delivery/rules/items'
import { toLocalFromUtc, toUtcFromZone } from '@/toolkit/rules/dates'
import { findPlace, inState, placeId } from '../../../maps/places'
import type { Database } from '../../../storage/database'
import { day, fromNow } from '../../../time'
import { people, type Neighbour } from '../../accounts/demoPeople'
import { deliveryOptions, itemKinds } from '../../delivery/catalogue'
import type { Door, KeptItem, Timing } from '../../delivery/deliveries'
import { priceRequest } from '../../delivery/priceRequest'
import type { Product } from '../products'
import { homeOf } from './sellersHomes'

const neighbourhoodZone = 'America/New_York'

/** A time of day in the neighbourhood, so many days from now. */
function demoTiming(inDays: number, time: string): Timing {
  // By the calendar: when the clocks go back, 24 hours later can be the same day.
  const today = toLocalFromUtc(fromNow(0), 'YYYY-MM-DD', neighbourhoodZone)
  const date = new Date(Date.parse(today) + inDays * day).toISOString().slice(0, 10)
  const inUtc = (clock: string) => toUtcFromZone(`${date} ${clock}:00`, neighbourhoodZone)
  return { date, time, date_utc: inUtc('00:00'), time_utc: inUtc(time) }
}

/** Options of the catalogue, as the values of their types. */
export const demoSelection = (values: Record<string, string | null>) =>
  deliveryOptions.filter(({ type }) => type in values).map((one) => ({ ...one, value: values[one.type] ?? null }))

/** A neighbour's home as they would have picked it from the suggestions. */
export function demoDoor(neighbour: Neighbour): Door {
  const { street, place } = homeOf(neighbour)
  const address = `${street}, ${inState(place)}, USA`
  return {
    address,
    place_id: placeId(findPlace(address) ?? place),
    apartment_no: '3A',
    zipcode: place.zip.zip,
    description: 'The bell is the upper one.',
    options: demoSelection({ stairs: '2', radio: 'Side' }),
  }
}

function demoItem(name: string, description: string, photo: string[]): KeptItem {
  const kind = itemKinds.find((one) => one.name === name)
  if (!kind) throw new Error(`The drivers carry no ${name}.`)
  return { name, description, photo, quantity: '1', level: kind.level_number, max_order: kind.max_order }
}

/**
 * A priced request to a neighbour's home, for `addDelivery`: of a listing with a pick-up address, or from a `demoDoor`.
 * Its three times begin `inDays` from now, and so may lie in the past.
 */
export function demoRequest(
  db: Database,
  from: Product | Door,
  to: Neighbour,
  { inDays = 2, item = 'Box, large' } = {},
) {
  const product = 'product_id' in from ? from : undefined
  const { option, helper } = HELPER_OPTIONS[0]
  const wishes = {
    buyer_id: people[to].user_id,
    dropoff: demoDoor(to),
    buyer_mobile: '973-555-0134',
    helper_option: option,
    helpers: helper,
    items: [demoItem(item, 'Please keep it upright.', product?.media.slice(0, 1) ?? [])],
    timings: [demoTiming(inDays, '10:00'), demoTiming(inDays, '15:30'), demoTiming(inDays + 1, '11:00')],
  }
  if (product?.vicinora_d_to_d !== '2') return priceRequest(db, from, wishes)
  return priceRequest(db, from, {
    ...wishes,
    dropoff: { ...wishes.dropoff, description: '', options: [] },
    helper_option: '',
    helpers: '',
    items: [{ ...productAsItem(product.name), photo: [] }],
  })
}

import { VicinoraDoorToDoor } from '@/core/api/endpoints'
import { milesText } from '@/toolkit/rules/milesText'
import { toCents } from '@/toolkit/rules/money'
import { amountText } from '../../api/amountText'
import { refuse } from '../../api/answers'
import { signedIn } from '../../api/endpoints'
import { decimal, json, list, record, text, unread, whole } from '../../api/fields'
import { findPlace } from '../../maps/places'
import { roadBetween } from '../../maps/roadBetween'
import type { Database } from '../../storage/database'
import { settingsOf } from '../shell/settings'

/** In cents. */
const rates = { base: 1000, mile: 150, itemLevel: 400, helper: 2000, flight: 300, option: 200 }

/** What a charge depends on. The options are those of both ends. */
interface Load {
  miles: number
  helpers: number
  items: readonly { level: string | number; quantity: string | number }[]
  options: readonly { type: string; value: string | null }[]
}

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

/** What a delivery by van costs before tax, in cents. */
export function deliveryCharge(db: Database, { miles, helpers, items, options }: Load) {
  const cents = sum([
    rates.base,
    Math.round(rates.mile * miles),
    rates.helper * helpers,
    ...items.map(({ level, quantity }) => rates.itemLevel * Number(level) * Number(quantity)),
    ...options.map(({ type, value }) => (type === 'stairs' ? rates.flight * (Number(value) || 0) : rates.option)),
  ])
  return Math.max(cents, toCents(Number(settingsOf(db).d2d_minimum_delivery_amount)))
}

/** The miles between two addresses, as the app gets them from the map service. */
export function measureMiles(origin: string, destination: string) {
  const [from, to] = [findPlace(origin), findPlace(destination)]
  if (!from || !to) throw refuse('Please select another location. This location is not available for delivery.')
  return milesText(roadBetween(from, to).metres)
}

const chargedOptions = json(list(record({ type: text(20), value: text(100).or('') }), 50)).or([])

export const chargeEndpoints = [
  // Only an estimate: whoever books is measured and priced again.
  signedIn(
    VicinoraDoorToDoor.CALCULATE_CHARGES,
    {
      miles: decimal(0, 10_000),
      helper: whole(0, 1).or(0),
      items: json(list(record({ level: whole(0, 3).or(0), qty: whole(1, 100) }), 50)).or([]),
      seller_d2d_options: chargedOptions,
      d2d_options: chargedOptions,
      ...unread('state_id', 'on_demand_delivery'),
    },
    ({ db, fields }) => {
      const items = fields.items.map(({ level, qty }) => ({ level, quantity: qty }))
      const options = [...fields.seller_d2d_options, ...fields.d2d_options]
      const cents = deliveryCharge(db, { miles: fields.miles, helpers: fields.helper, items, options })
      return { charges_per_mile: amountText(cents) }
    },
  ),
]

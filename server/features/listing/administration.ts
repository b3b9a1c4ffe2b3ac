/*
 * Builds the console actions that block sellers and grant listings extras. Each action pairs a
 * query for the rows it can still change with an update of the chosen one.
 */
import type { ConsoleAction } from '../../console/consoleAction'
import { latestChoices } from '../../console/latestChoices'
import { personChoices } from '../accounts/personChoices'
import type { Product } from '../product/products'

const person = 'Administration'

const sellerAction = (label: string, seller_status: '0' | '1'): ConsoleAction => ({
  person,
  label,
  // Offers only people whose status would change: blocking, with '0', lists those who aren't at
  // '0'.
  choices: ({ db }) => personChoices(db, ['seller_status <> ?', seller_status]),
  run: ({ db }, user_id) => void db.update('user', { user_id }, { seller_status }),
})

type Grant = Pick<
  Product,
  'truck_delivery' | 'delivery_price' | 'vicinora_d_to_d' | 'car_delivery_price' | 'locally_made'
>

/** Gives a listing something that its seller can't. `lacks` finds those that don't have it yet. */
const listingAction = (label: string, lacks: string, grant: Partial<Grant>): ConsoleAction => ({
  person,
  label,
  // `lacks` becomes part of the SQL itself, so it must be fixed text from the code, never input.
  choices: ({ db }) =>
    latestChoices(db, `SELECT product_id AS id, name AS label FROM product WHERE ${lacks} AND deleted_at IS NULL`),
  // Writes just the granted columns. Once vicinora_d_to_d is '2', driverFrom ignores the seller's
  // choice for it.
  run: ({ db }, product_id) => void db.update('product', { product_id }, grant),
})

export const administrationActions = [
  sellerAction('Block a seller', '0'),
  sellerAction('Lift a seller’s block', '1'),
  listingAction('Give a listing truck delivery for $45.00', `truck_delivery <> '1'`, {
    truck_delivery: '1',
    delivery_price: '45.00',
  }),
  listingAction('Give a listing car delivery for $12.00', `vicinora_d_to_d <> '2'`, {
    vicinora_d_to_d: '2',
    car_delivery_price: '12.00',
  }),
  listingAction('Mark a listing as locally made', `locally_made <> '1'`, { locally_made: '1' }),
]

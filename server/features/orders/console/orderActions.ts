import { ORDER_STATUS } from '@/features/orderRecord/rules/orderCodes'
import type { Role } from '@/features/orderRecord/types'
import { statusRow } from '@/toolkit/rules/statusRow'
import type { ConsoleAction, NextStep } from '../../../console/consoleAction'
import { mostChoices } from '../../../console/latestChoices'
import type { Resources } from '../../../resources'
import type { Database } from '../../../storage/database'
import { canLogIn, firstNameOf } from '../../accounts/playedPeople'
import { nameOfOrder, titleOfOrder } from '../nameOfOrder'
import { findOrder, type StoredOrder } from '../orders'

/** Who does what to an order: "The carrier takes it". */
type Step = string | ((people: Record<Role, string>, order: StoredOrder) => string)

interface OrderAction {
  label: string
  /** The statuses in which it can be done. */
  from: readonly string[]
  /** What else an order needs. */
  fits?: (order: StoredOrder) => boolean
  /** Set if it leads the order on to a good end. */
  step?: Step
  /** Whether it is the seller's own work, which they do in the app if they can log in. */
  isSellers?: (db: Database, order: StoredOrder) => boolean
  run: (resources: Resources, order: StoredOrder) => unknown
}

const labelOf = (db: Database, order: StoredOrder) =>
  [titleOfOrder(db, order), statusRow(ORDER_STATUS, order.order_status)?.name].join(' · ')

/** A step for which an order waits. */
export function orderStep(db: Database, order: StoredOrder, step: Step): NextStep {
  const { buyer_id, seller_id, create_at: at } = order
  const buyer = firstNameOf(db, buyer_id)
  const people = { buyer, seller: firstNameOf(db, seller_id ?? buyer_id) }
  const title = `${nameOfOrder(db, order)}, for ${buyer}`
  return { title, step: typeof step === 'string' ? step : step(people, order), at }
}

/** The console's buttons for what one person does to orders and on-demand deliveries. */
export const orderActions = (person: string, actions: OrderAction[]) =>
  actions.map(({ label, from, fits = () => true, step, isSellers = () => false, run }): ConsoleAction => ({
    person,
    label,
    choices: ({ db }) =>
      db
        .all<StoredOrder>(
          `SELECT * FROM orders WHERE order_status IN (SELECT value FROM json_each(?))
           ORDER BY create_at DESC LIMIT ${mostChoices}`,
          JSON.stringify(from),
        )
        .filter(fits)
        .map((order) => ({
          id: order.order_id,
          label: labelOf(db, order),
          waits: step ? orderStep(db, order, step) : undefined,
          inApp: isSellers(db, order) && canLogIn(db, order.seller_id!),
        })),
    run: (resources, order_id) => void run(resources, findOrder(resources.db, order_id)!),
  }))

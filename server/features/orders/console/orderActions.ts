import { ORDER_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { statusRow } from '@/toolkit/rules/statusRow'
import type { ConsoleAction } from '../../../console/consoleAction'
import { mostChoices } from '../../../console/latestChoices'
import type { Resources } from '../../../resources'
import type { Database } from '../../../storage/database'
import { advanceOrder } from '../advanceOrder'
import { titleOfOrder } from '../nameOfOrder'
import { findOrder, type StoredOrder } from '../orders'
import { nextStep } from './nextStep'

interface OrderAction {
  label: string
  /** The statuses in which it can be done. */
  from: readonly string[]
  /** What else an order needs. */
  fits?: (order: StoredOrder, db: Database) => boolean
  run: (resources: Resources, order: StoredOrder) => unknown
}

const labelOf = (db: Database, order: StoredOrder) =>
  [titleOfOrder(db, order), statusRow(ORDER_STATUS, order.order_status)?.name].join(' · ')

/** The console's buttons for what one person does to orders and on-demand deliveries. */
export const orderActions = (person: string, actions: OrderAction[]) =>
  actions.map(({ label, from, fits = () => true, run }): ConsoleAction => ({
    person,
    label,
    choices: ({ db }) =>
      db
        .all<StoredOrder>(
          'SELECT * FROM orders WHERE order_status IN (SELECT value FROM json_each(?)) ORDER BY create_at DESC',
          JSON.stringify(from),
        )
        .filter((order) => fits(order, db))
        .slice(0, mostChoices)
        .map((order) => ({
          id: order.order_id,
          label: labelOf(db, order),
          waits: run === advanceOrder ? nextStep(db, order) : undefined,
        })),
    run: (resources, order_id) => void run(resources, findOrder(resources.db, order_id)!),
  }))

import { Payments } from '../../payments/payments'
import type { Resources } from '../../resources'
import type { Database } from '../../storage/database'

/** What it takes to move money. A handler's context is one. */
export type Till = Pick<Resources, 'db' | 'payments'>

/** For seeds, which are given only the database. */
export const tillOf = (db: Database): Till => ({ db, payments: new Payments(db) })

import type { Database, Value } from '../storage/database'
import type { Choice } from './consoleAction'

/** Nobody reads a longer menu, and whoever tries the system looks for what has just been made. */
export const mostChoices = 500

/**
 * The latest of the records that a query finds in one table. All of a neighbourhood that has grown would keep the server
 * busy for as long as the console is open.
 */
export const latest = (query: string) => `(${query} ORDER BY rowid DESC LIMIT ${mostChoices})`

/** They are sorted by their label. */
export const latestChoices = (db: Database, query: string, ...values: Value[]) =>
  db.all<Choice>(`SELECT * FROM ${latest(query)} ORDER BY label`, ...values)

import { createHash } from 'node:crypto'
import type { Database } from './database'

/** The first published version kept no note of its steps and seeds. These are what each of its databases holds. */
export const firstVersion = {
  steps: [
    'accounts 1',
    'chat database 1',
    'delivery 1',
    'ids 1',
    'marketplace 1',
    'notifications 1',
    'outbox 1',
    'payment provider 1',
    'product 1',
    'shell 1',
  ],
  seeds: ['marketplace ads', 'notifications', 'people', 'products', 'vendors'],
}

/** Its databases are told by their columns. It made its last tables after the seeds, so half-filled ones differ. */
export function isOfFirstVersion(db: Database) {
  const columns = db.all<{ name: string }>(
    `SELECT tables.name || '.' || columns.name AS name
     FROM sqlite_schema AS tables, pragma_table_info(tables.name) AS columns
     WHERE tables.type = 'table' AND tables.name NOT LIKE 'sqlite%' ORDER BY 1`,
  )
  const shape = createHash('sha256').update(columns.map(({ name }) => name).join())
  return shape.digest('hex').startsWith('f4f98a969940d711')
}

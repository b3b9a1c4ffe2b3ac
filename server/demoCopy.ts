import { randomUUID } from 'node:crypto'
import { seeds, tables } from './backend'
import { openDatabase, type Database } from './storage/database'
import { openNeighbourhood } from './storage/neighbourhood'

/** Demo data is dated from the moment of its planting, so it is planted anew when the clock, or a faked one, has moved on. */
const freshFor = 20_000

let original: { db: Database; plantedAt: number } | undefined

function freshOriginal() {
  if (original && Math.abs(Date.now() - original.plantedAt) < freshFor) return original.db
  original?.db.close()
  original = { db: openNeighbourhood(':memory:', { tables, seeds, cheapPasswords: true }), plantedAt: Date.now() }
  // Tests ask what has been sent since their start.
  original.db.run('DELETE FROM outbox')
  return original.db
}

/**
 * The demo neighbourhood for one test, copied, since planting takes far longer. It lives in memory under the name
 * `database`, for as long as anybody has it open: `release` it once its back-end has.
 */
export function demoCopy() {
  const database = `file:/${randomUUID()}?vfs=memdb`
  const holder = openDatabase(database)
  freshOriginal().run('VACUUM INTO ?', database)
  return { database, release: () => holder.close() }
}

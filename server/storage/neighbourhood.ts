import { mkdirSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { openDatabase } from './database'
import { inOrder } from './inOrder'
import type { Seed } from './seed'
import type { Tables } from './tables'

/** The pictures that the demo people use; they are served like uploads. */
export const photoFolder = join(import.meta.dirname, '../photos')

const idTables: Tables = {
  name: 'ids',
  steps: {
    1: `
      CREATE TABLE IF NOT EXISTS sequence (next INTEGER NOT NULL);
      INSERT INTO sequence SELECT 100001 WHERE NOT EXISTS (SELECT 1 FROM sequence);
    `,
  },
}

interface Plan {
  tables: Tables[]
  seeds: Seed[]
  cheapPasswords: boolean
}

/** Opens the database, and runs the steps and seeds that it hasn't seen yet. */
export function openNeighbourhood(file: string, { tables, seeds, cheapPasswords }: Plan) {
  if (file !== ':memory:') mkdirSync(dirname(file), { recursive: true })
  const db = openDatabase(file)
  db.exec('CREATE TABLE IF NOT EXISTS done (name TEXT PRIMARY KEY)')
  const once = (name: string, work: () => void) =>
    db.transaction(() => {
      if (db.run('INSERT OR IGNORE INTO done VALUES (?)', name).changes) work()
    })
  for (const { name, steps } of inOrder([idTables, ...tables])) {
    for (const [number, sql] of Object.entries(steps)) once(`${name} ${number}`, () => db.exec(sql))
  }
  for (const seed of inOrder(seeds)) once(seed.name, () => seed.plant(db, { cheapPasswords }))
  return db
}

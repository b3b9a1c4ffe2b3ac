import { mkdirSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { CannotStart, diskTrouble } from './cannotStart'
import { openDatabase, type Database } from './database'
import { firstVersion, isOfFirstVersion } from './firstVersion'
import { inOrder } from './inOrder'
import { putContentAside } from './putAside'
import type { Seed } from './seed'
import { findMisfit, runSteps, stepsOf, type Step } from './steps'
import type { Tables } from './tables'

/** The pictures that the demo people use; they are served like uploads. */
export const photoFolder = join(import.meta.dirname, '../photos')

/** What `db.newId()` counts with. */
const idTables: Tables = {
  name: 'ids',
  steps: {
    1: `
      CREATE TABLE sequence (next INTEGER NOT NULL);
      INSERT INTO sequence VALUES (100001);
    `,
  },
}

export interface Plan {
  tables: Tables[]
  seeds: Seed[]
  cheapPasswords?: boolean
  /** Steps are being written: a database that has run an earlier wording of one is put aside without asking. */
  developing?: boolean
}

const isInMemory = (file: string) => file === ':memory:' || file.endsWith('?vfs=memdb')
const keepsNotes = (db: Database) => !!db.get(`SELECT 1 FROM sqlite_schema WHERE name = 'done_step'`)
const isEmpty = (db: Database) => !db.get(`SELECT 1 FROM sqlite_schema WHERE name NOT LIKE 'sqlite%'`)

/** Begins the database's notes of what it has run. */
function startNotes(db: Database, steps: Step[], done: typeof firstVersion) {
  db.transaction(() => {
    db.exec(`
      CREATE TABLE done_step (name TEXT PRIMARY KEY, fingerprint TEXT NOT NULL) WITHOUT ROWID;
      CREATE TABLE done_seed (name TEXT PRIMARY KEY) WITHOUT ROWID;
      /* The first version would plant its seeds again where it finds its own number here, or none. */
      PRAGMA user_version = 2;
    `)
    for (const { name, fingerprint } of steps) {
      if (done.steps.includes(name)) db.insert('done_step', { name, fingerprint })
    }
    for (const name of done.seeds) db.insert('done_seed', { name })
  })
}

/** A start that only a person can decide about: what they have may still be worth something. */
const leftAsItIs = (file: string, reason: string) =>
  new CannotStart(
    `${reason}\nIt was left as it is. To put it aside and begin anew: npm start -- --fresh --data "${dirname(file)}"`,
  )

function openFile(file: string) {
  try {
    return openDatabase(file)
  } catch (error) {
    const isDamaged = error instanceof Error && /not a database|malformed/.test(error.message)
    throw isDamaged ? leftAsItIs(file, `The database ${file} is damaged.`) : error
  }
}

/** Why a new database has to take this one's place, if it does. Throws where a person should decide that. */
function reasonToReplace(db: Database, file: string, steps: Step[], developing?: boolean) {
  if (!keepsNotes(db)) {
    return isEmpty(db) || isOfFirstVersion(db) ? undefined : 'The database is unfinished, or too old to be updated.'
  }
  const misfit = findMisfit(db, steps)
  if (!misfit) return undefined
  const reason =
    misfit.kind === 'edited'
      ? `The table step "${misfit.step}" has been edited since the database ran it.`
      : `The database comes from a newer version of Vicinora: this one doesn't know its table step "${misfit.step}".`
  if (developing && misfit.kind === 'edited') return reason
  throw leftAsItIs(file, reason)
}

/**
 * Plants the seeds that the database hasn't seen, each together with the note of it. Where people have lived, a seed
 * may find its way barred, by a deleted account for instance. That must not lock them out: it waits for the next start.
 */
function plantSeeds(db: Database, { seeds, cheapPasswords = false }: Plan, isNew: boolean) {
  const isPlanted = ({ name }: Seed) => !!db.get('SELECT 1 FROM done_seed WHERE name = ?', name)
  for (const seed of inOrder(seeds)) {
    if (isPlanted(seed) || !(seed.after ?? []).every(isPlanted)) continue
    try {
      db.transaction(() => {
        db.insert('done_seed', { name: seed.name })
        return seed.plant(db, { cheapPasswords })
      })
    } catch (cause) {
      if (isNew || diskTrouble(cause)) throw new Error(`The seed "${seed.name}" failed.`, { cause })
      console.warn(`The demo data "${seed.name}", and what builds on it, is left out for now.`, cause)
    }
  }
}

/** Opens the database and brings it up to date. What people have made in it stays. */
export function openNeighbourhood(file: string, plan: Plan): Database {
  const steps = stepsOf([idTables, ...plan.tables])
  if (!isInMemory(file)) mkdirSync(dirname(file), { recursive: true })
  const db = openFile(file)
  try {
    const reason = reasonToReplace(db, file, steps, plan.developing)
    if (reason) {
      console.log(reason)
      putContentAside(db, file)
    }
    const isNew = isEmpty(db)
    if (!keepsNotes(db)) startNotes(db, steps, isNew ? { steps: [], seeds: [] } : firstVersion)
    runSteps(db, steps)
    plantSeeds(db, plan, isNew)
    return db
  } catch (error) {
    db.close()
    throw error
  }
}

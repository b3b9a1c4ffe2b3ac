import { existsSync, renameSync } from 'node:fs'
import type { Database } from './database'

/** A database that wasn't closed keeps its latest changes in the files beside it. */
const parts = ['', '-wal', '-shm']

/** A name that no earlier copy has. */
function nameForCopy(file: string) {
  const isTaken = (name: string) => parts.some((part) => existsSync(name + part))
  let copy = `${file}.old`
  for (let number = 2; isTaken(copy); number++) copy = `${file}.old${number}`
  return copy
}

const announce = (copy: string) => console.log(`A new neighbourhood begins. The old one is kept in ${copy}`)

/** Moves a database that this process hasn't opened out of the way, even one that can't be read any more. */
export function putFileAside(file: string) {
  if (!existsSync(file)) return
  const copy = nameForCopy(file)
  for (const part of parts) if (existsSync(file + part)) renameSync(file + part, copy + part)
  announce(copy)
}

/**
 * Copies an open database, and empties it. Its file can't be moved: the driver holds on to it even after `close`, until
 * the last statement has been collected.
 */
export function putContentAside(db: Database, file: string) {
  const copy = nameForCopy(file)
  db.run('VACUUM INTO ?', copy)
  const things = db.all<{ type: string; name: string }>(
    `SELECT type, name FROM sqlite_schema WHERE type IN ('table', 'view') AND name NOT LIKE 'sqlite%'`,
  )
  db.exec('PRAGMA foreign_keys = OFF')
  db.transaction(() => {
    for (const { type, name } of things) db.exec(`DROP ${type} IF EXISTS "${name.replaceAll('"', '""')}"`)
  })
  db.exec('PRAGMA foreign_keys = ON')
  announce(copy)
}

import { createHash } from 'node:crypto'
import type { Database } from './database'
import { inOrder } from './inOrder'
import type { Tables } from './tables'

export interface Step {
  /** "accounts 2" */
  name: string
  sql: string
  /** Tells a step that was edited. Comments and spacing don't count. */
  fingerprint: string
}

const textOrComment = /('[^']*')|--.*|\/\*[^]*?\*\/|\s+/g
const fingerprintOf = (sql: string) =>
  createHash('sha256').update(sql.replace(textOrComment, '$1')).digest('hex').slice(0, 16)

/** All steps, in the order in which they run. */
export const stepsOf = (tables: Tables[]): Step[] =>
  inOrder(tables).flatMap(({ name, steps }) =>
    Object.entries(steps).map(([number, sql], index) => {
      if (Number(number) !== index + 1) throw new Error(`The tables of "${name}" lack step ${index + 1}.`)
      return { name: `${name} ${number}`, sql, fingerprint: fingerprintOf(sql) }
    }),
  )

/** A step that the database has run, and that this version doesn't know or words differently. */
export function findMisfit(db: Database, steps: Step[]) {
  const known = new Map(steps.map(({ name, fingerprint }) => [name, fingerprint]))
  const done = db.all<Omit<Step, 'sql'>>('SELECT name, fingerprint FROM done_step')
  const unknown = done.find(({ name }) => !known.has(name))
  if (unknown) return { step: unknown.name, kind: 'unknown' } as const
  const edited = done.find(({ name, fingerprint }) => known.get(name) !== fingerprint)
  return edited && ({ step: edited.name, kind: 'edited' } as const)
}

function runStep(db: Database, { name, sql, fingerprint }: Step) {
  try {
    db.transaction(() => {
      db.exec(sql)
      const orphan = db.get<{ table: string; parent: string }>('PRAGMA foreign_key_check')
      if (orphan) throw new Error(`Rows of ${orphan.table} would lose their ${orphan.parent}.`)
      db.insert('done_step', { name, fingerprint })
    })
  } catch (cause) {
    throw new Error(`The table step "${name}" failed, and has changed nothing.`, { cause })
  }
}

/** Runs the steps that the database hasn't seen. Each is kept together with the note of it, or not at all. */
export function runSteps(db: Database, steps: Step[]) {
  // A step may build a table anew. Dropping the old one must not take along the rows that refer to it.
  db.exec('PRAGMA foreign_keys = OFF')
  for (const step of steps) if (!db.get('SELECT 1 FROM done_step WHERE name = ?', step.name)) runStep(db, step)
  db.exec('PRAGMA foreign_keys = ON')
}

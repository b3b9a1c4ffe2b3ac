/*
 * Keeps a log of row changes by means of temporary triggers, which write to the temporary table
 * `noted` on this connection. It is set up once per connection, since a second `noted` can't be
 * created, and covers the tables that exist by then. Notes made in a transaction vanish when it is
 * rolled back, so they must be taken before that.
 */
import type { Database } from '../storage/database'

type Row = Record<string, unknown>

export interface Change {
  table: string
  /** The row as it was, if there was one. */
  before: Row | undefined
  after: Row | undefined
}

const asJson = (side: 'OLD' | 'NEW', columns: string[]) => {
  // SQLite's JSON can't hold blobs and would fail the watched statement, so a word stands in for
  // them.
  const members = columns.map((name) => `'${name}', iif(typeof(${side}.${name}) = 'blob', 'blob', ${side}.${name})`)
  return `json_object(${members.join()})`
}

/** Notes each row that is added, changed or deleted from now on. The answer gives what was noted since the last time. */
export function watchRows(db: Database) {
  db.exec('CREATE TEMP TABLE noted (name TEXT, before TEXT, after TEXT)')
  const columns = db.all<{ name: string; columns: string }>(
    `SELECT tables.name, group_concat(columns.name) AS columns
     FROM sqlite_schema AS tables, pragma_table_info(tables.name) AS columns
     WHERE tables.type = 'table' AND tables.name NOT LIKE 'sqlite_%' GROUP BY tables.name`,
  )
  for (const { name, columns: list } of columns) {
    const [before, after] = [asJson('OLD', list.split(',')), asJson('NEW', list.split(','))]
    // An added row has no `OLD` and a deleted one no `NEW`.
    const values = { INSERT: `NULL, ${after}`, UPDATE: `${before}, ${after}`, DELETE: `${before}, NULL` }
    for (const [event, row] of Object.entries(values)) {
      db.exec(`CREATE TEMP TRIGGER "${event} ${name}" AFTER ${event} ON main.${name}
        BEGIN INSERT INTO noted VALUES ('${name}', ${row}); END`)
    }
  }

  // Reading also empties the log. An update that leaves all values as they were has equal texts,
  // and is dropped.
  return (): Change[] =>
    db
      .all<{ name: string; before: string | null; after: string | null }>('DELETE FROM noted RETURNING *')
      .filter(({ before, after }) => before !== after)
      .map(({ name, before, after }) => ({
        table: name,
        before: before ? (JSON.parse(before) as Row) : undefined,
        after: after ? (JSON.parse(after) as Row) : undefined,
      }))
}

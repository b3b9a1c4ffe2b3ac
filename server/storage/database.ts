import { DatabaseSync, type DatabaseSyncInstance, type StatementSyncInstance } from '@photostructure/sqlite'

export type Value = string | number | bigint | boolean | Date | Uint8Array | null | undefined

/** What SQLite keeps of a value: flags as 1 and 0, times as UTC text, nothing as NULL. */
function stored(value: Value) {
  if (value === undefined) return null
  if (typeof value === 'boolean') return value ? 1 : 0
  if (value instanceof Date) return timestamp(value)
  if (typeof value === 'object' && value !== null && !(value instanceof Uint8Array)) {
    throw new TypeError('A record or list can only be stored as its JSON text.')
  }
  return value
}

/** A time as records hold it: UTC, as "2026-03-01 17:05:00". */
export function timestamp(time: Date | number = new Date()) {
  return new Date(time).toISOString().slice(0, 19).replace('T', ' ')
}

const identifier = /^[a-z_][a-z0-9_]*$/i

function quoted(name: string) {
  if (!identifier.test(name)) throw new Error(`"${name}" names no column or table.`)
  return `"${name}"`
}

/** More than the program has fixed ones. Lists put theirs together from what is asked, and those have no end. */
const statementsKept = 1000

/** SQLite with its statements prepared once and every value bound. */
export class Database {
  private readonly connection: DatabaseSyncInstance
  private readonly statements = new Map<string, StatementSyncInstance>()
  /** What waits for the open transaction to be committed. */
  private readonly waiting: (() => void)[] = []

  constructor(file: string) {
    this.connection = new DatabaseSync(file)
    this.exec(`
      PRAGMA busy_timeout = 2000;
      PRAGMA journal_mode = WAL;
      PRAGMA synchronous = NORMAL;
      PRAGMA foreign_keys = ON;
      /* What is deleted, such as a photo of somebody's papers, doesn't linger in the file. */
      PRAGMA secure_delete = ON;
    `)
  }

  private prepared(sql: string) {
    const statement = this.statements.get(sql) ?? this.connection.prepare(sql)
    // None gives way to a newer one: a statement is freed only by the collector, and soon only if it was never kept.
    if (this.statements.size < statementsKept) this.statements.set(sql, statement)
    return statement
  }

  all<Row>(sql: string, ...values: Value[]): Row[] {
    return this.prepared(sql).all(...values.map(stored))
  }

  get<Row>(sql: string, ...values: Value[]): Row | undefined {
    return this.prepared(sql).get(...values.map(stored))
  }

  run(sql: string, ...values: Value[]) {
    const { changes, lastInsertRowid } = this.prepared(sql).run(...values.map(stored))
    return { changes: Number(changes), id: String(lastInsertRowid) }
  }

  /** Runs statements that take no values: schemas and the like. */
  exec(sql: string) {
    this.connection.exec(sql)
  }

  /** An id that no other record of any table has. Seeds number theirs below 100,000. */
  newId(): string {
    const row = this.get<{ next: number }>('UPDATE sequence SET next = next + 1 RETURNING next - 1 AS next')
    return String(row?.next)
  }

  /** Adds a record whose fields are the table's columns. */
  insert(table: string, record: Record<string, Value>) {
    const columns = Object.keys(record)
    const places = columns.map(() => '?').join(', ')
    const sql = `INSERT INTO ${quoted(table)} (${columns.map(quoted).join(', ')}) VALUES (${places})`
    this.run(sql, ...Object.values(record))
  }

  /** Sets columns of the rows that have the values of `key`. */
  update(table: string, key: Record<string, Value>, changes: Record<string, Value>) {
    const equal = (record: object) => Object.keys(record).map((column) => `${quoted(column)} = ?`)
    const sql = `UPDATE ${quoted(table)} SET ${equal(changes).join(', ')} WHERE ${equal(key).join(' AND ')}`
    return this.run(sql, ...Object.values(changes), ...Object.values(key))
  }

  /**
   * All of the work is kept, or nothing of it when it throws. Inside another transaction it is a part that can fail by
   * itself, and is kept only if the whole is.
   */
  transaction<Result>(work: () => Result): Result {
    const isPart = this.connection.isTransaction
    const waitedBefore = this.waiting.length
    let result: Result
    this.run(isPart ? 'SAVEPOINT part' : 'BEGIN IMMEDIATE')
    try {
      result = work()
      if (result instanceof Promise) throw new TypeError('A transaction takes no work that waits.')
      this.run(isPart ? 'RELEASE part' : 'COMMIT')
    } catch (error) {
      this.waiting.length = waitedBefore
      // After some errors, such as a full disk, SQLite has taken everything back by itself.
      if (this.connection.isTransaction) this.exec(isPart ? 'ROLLBACK TO part; RELEASE part' : 'ROLLBACK')
      throw error
    }
    if (!isPart) for (const tell of this.waiting.splice(0)) this.afterCommit(tell)
    return result
  }

  /**
   * Tells the outside of what was written once it is certain, and never if it is taken back. What is committed stays
   * so, whatever becomes of the telling.
   */
  afterCommit(tell: () => void) {
    if (this.connection.isTransaction) return void this.waiting.push(tell)
    try {
      tell()
    } catch (error) {
      console.error('A committed change could not be told:', error)
    }
  }

  close() {
    this.statements.clear()
    this.connection.close()
  }
}

/** Opens a database file, or one that lives in memory only (":memory:"). */
export const openDatabase = (file: string) => new Database(file)

import type { Database } from '../storage/database'
import { ruleOf } from './access'
import { hashOf, isDeeperThan, received, valueAt, withValue, type Path, type Value } from './values'

/** A write that the database turns down, in the client's words. */
export class Refused extends Error {
  constructor(
    readonly status: 'permission_denied' | 'datastale' | 'invalid_token' | 'unsupported' | 'malformed',
    message: string,
  ) {
    super(message)
  }
}

const denied = () => new Refused('permission_denied', 'Permission denied')

/** As in the official database. Deeper values would overflow the stack of whoever reads them. */
const deepest = 32

export interface Write {
  path: Path
  value: unknown
}

type Listener = (changed: Path[]) => void

/** The chat database. Each conversation and each person's lists are one record; nothing above them can be read. */
export class ChatStore {
  private readonly listeners = new Set<Listener>()

  constructor(private readonly db: Database) {}

  /** What a person sees at a path; without a person, all that is there. */
  read(path: Path, user?: string): Value {
    const [collection = '', id = '', ...rest] = path
    const record = this.record(collection, id)
    const seen = user === undefined ? record : this.ruleFor(path).read(user, id, record)
    if (seen === undefined) throw denied()
    return valueAt(seen, rest)
  }

  /** Makes all of the changes or none. With a hash, only if the path still holds what the writer saw there. */
  write(writes: Write[], user?: string, hash?: string) {
    const now = Date.now()
    this.db.transaction(() => {
      for (const { path, value } of writes) {
        if (isDeeperThan(value, deepest - path.length)) throw new Refused('malformed', 'The value lies too deep')
        const [collection = '', id = '', ...rest] = path
        const current = this.read(path, user)
        if (hash !== undefined && hashOf(current) !== hash) {
          throw new Refused('datastale', 'The value has changed meanwhile')
        }
        const before = this.record(collection, id)
        const after = withValue(this.read([collection, id], user), rest, received(value, current, now))
        const result = user === undefined ? after : this.ruleFor(path).write(user, id, before, after)
        if (result === undefined) throw denied()
        this.keep(collection, id, result)
      }
    })
    const changed = writes.map(({ path }) => path)
    for (const listener of this.listeners) this.db.afterCommit(() => listener(changed))
  }

  /** Calls the listener after every committed change, until the returned function is called. */
  onChange(listener: Listener) {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }

  private ruleFor([collection, id]: Path) {
    const rule = id === undefined ? undefined : ruleOf(collection)
    if (!rule) throw denied()
    return rule
  }

  private record(collection: string, id: string): Value {
    const row = this.db.get<{ value: string }>(
      'SELECT value FROM chat_record WHERE collection = ? AND id = ?',
      collection,
      id,
    )
    return row ? JSON.parse(row.value) : null
  }

  private keep(collection: string, id: string, value: Value) {
    if (value === null) this.db.run('DELETE FROM chat_record WHERE collection = ? AND id = ?', collection, id)
    else this.db.run('INSERT OR REPLACE INTO chat_record VALUES (?, ?, ?)', collection, id, JSON.stringify(value))
  }
}

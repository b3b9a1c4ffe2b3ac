import { isDeepStrictEqual } from 'node:util'
import { mayBegin } from '../features/chat/conversations'
import { hasAccount } from '../features/people/publicUser'
import type { Database } from '../storage/database'
import { ruleOf, type Facts } from './access'
import { cellDepth, Cells } from './cells'
import type { Query } from './query'
import { childrenOf, hashOf, isDeeperThan, received, valueAt, withValue, type Path, type Value } from './values'

/** A write that the database turns down, in the client's words. */
export class Refused extends Error {
  constructor(
    readonly status: 'permission_denied' | 'datastale' | 'invalid_token' | 'unsupported' | 'malformed',
    message: string,
  ) {
    super(message)
  }
}

export const denied = () => new Refused('permission_denied', 'Permission denied')

/** As in the official database. Deeper values would overflow the stack of whoever reads them. */
const deepest = 32

export interface Write {
  path: Path
  value: unknown
}

/** Hears which cells have changed. */
type Listener = (cells: Path[]) => void

function ruleFor([collection, id]: Path, user: string) {
  const rule = ruleOf(collection)
  if (id === undefined || !rule?.mayRead(user, id)) throw denied()
  return rule
}

/** The chat database: conversations, and each person's lists. Nothing above them can be read. */
export class ChatStore {
  private readonly listeners = new Set<Listener>()
  private readonly cells: Cells
  private readonly facts: Facts

  constructor(private readonly db: Database) {
    const cells = (this.cells = new Cells(db))
    this.facts = {
      messageCount: (room) => cells.messageCount(room),
      unreadCount: (room, sender, most) => cells.unreadCount(room, sender, most),
      isPerson: (id) => !!db.get('SELECT 1 FROM user WHERE user_id = ?', id),
      hasAccount: (id) => hasAccount(db, id),
      mayTalk: (key, user) => cells.messageCount(key) > 0 || mayBegin(db, key, user),
    }
  }

  /** What a person sees at a path; without a person, all that is there. */
  read(path: Path, user?: string, query?: Query): Value {
    if (user === undefined) return this.cells.read(path, query)
    return ruleFor(path, user).seenBy(user, path, this.cells.read(path, query))
  }

  /** The keys of the conversations that have begun last. */
  latestRooms(most: number) {
    return this.cells.latestRooms(most)
  }

  messageCount(room: string) {
    return this.cells.messageCount(room)
  }

  /** Makes all of the changes or none. With a hash, only if the path still holds what the writer saw there. */
  write(writes: Write[], user?: string, hash?: string) {
    const now = Date.now()
    const changed = this.db.transaction(() =>
      writes.flatMap(({ path, value }) => {
        if (isDeeperThan(value, deepest - path.length)) throw new Refused('malformed', 'The value lies too deep')
        const cell = path.slice(0, cellDepth(path))
        const before = this.read(cell, user)
        const current = valueAt(before, path.slice(cell.length))
        if (hash !== undefined && hashOf(current) !== hash) {
          throw new Refused('datastale', 'The value has changed meanwhile')
        }
        const after = withValue(before, path.slice(cell.length), received(value, current, now))
        return this.replace(cell, before, after, user)
      }),
    )
    if (changed.length) for (const listener of this.listeners) this.db.afterCommit(() => listener(changed))
  }

  /** Calls the listener after every committed change, until the returned function is called. */
  onChange(listener: Listener) {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }

  /** Checks and keeps each cell at or below the path that the new value changes, and gives their paths. */
  private replace(path: Path, seen: Value, after: Value, user?: string): Path[] {
    if (isDeepStrictEqual(seen, after)) return []
    if (path.length < cellDepth(path)) {
      if (typeof after !== 'object') throw denied()
      return Object.keys({ ...childrenOf(seen), ...after }).flatMap((name) =>
        this.replace([...path, name], valueAt(seen, [name]), valueAt(after, [name]), user),
      )
    }
    const result =
      user === undefined
        ? after
        : ruleFor(path, user).write({ user, cell: path, before: this.cells.read(path), after }, this.facts)
    if (result === undefined) throw denied()
    this.cells.keep(path, result)
    return [path]
  }
}

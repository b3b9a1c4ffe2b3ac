import type { Database } from '../storage/database'
import { selected, type Query } from './query'
import { isInteger, treeOf, valueAt, type Path, type Value } from './values'

const isInMessages = ([collection, , name]: Path) => collection === 'CHATROOMS' && name === 'MESSAGES'

/** How many names lead to the cell that a path lies in, or would if it went on. */
export const cellDepth = (path: Path) => (isInMessages(path) ? 4 : 3)

interface Row {
  name: string | number
  value: string
}

const treeOfRows = (rows: Row[]) => treeOf(rows.map(({ name, value }) => [String(name), JSON.parse(value)]))

const numberOr = (name: Value | undefined, otherwise: number) =>
  typeof name === 'string' && isInteger(name) ? Number(name) : otherwise

/**
 * How the chat's tree is kept. A cell is one row, the smallest thing that is read, checked and written: a message, any
 * other child of a room, or one of a person's lists. So the work of a request doesn't grow with its conversation.
 */
export class Cells {
  constructor(private readonly db: Database) {}

  /** The value at a path within a room or a person's record. */
  read(path: Path, query?: Query): Value {
    if (!query) return this.whole(path)
    const isOfMessages = isInMessages(path) && path.length === 3
    return selected(isOfMessages ? this.messages(path[1], query) : this.whole(path), query)
  }

  messageCount(room: string) {
    const last = this.db.get<{ n: number | null }>('SELECT max(number) AS n FROM chat_message WHERE room = ?', room)
    return (last?.n ?? -1) + 1
  }

  /** Whatever somebody hasn't read are the last messages of the other. */
  unreadCount(room: string, sender: string, most: number) {
    const latest = this.db.all<{ read: number }>(
      `SELECT value ->> 'read' AS read FROM chat_message
       WHERE room = ? AND value -> 'user' ->> '_id' = ? ORDER BY number DESC LIMIT ?`,
      room,
      sender,
      most,
    )
    return latest.filter(({ read }) => !read).length
  }

  latestRooms(most: number) {
    return this.db
      .all<{ room: string }>(
        `SELECT room FROM chat_message WHERE number = 0 ORDER BY value ->> 'createdAt' DESC LIMIT ?`,
        most,
      )
      .map(({ room }) => room)
  }

  keep(cell: Path, value: Value) {
    const [collection, id, name, number] = cell
    const text = JSON.stringify(value)
    if (isInMessages(cell)) {
      if (value === null) this.db.run('DELETE FROM chat_message WHERE room = ? AND number = ?', id, number)
      else this.db.run('INSERT OR REPLACE INTO chat_message VALUES (?, ?, ?)', id, number, text)
    } else if (value === null) {
      this.db.run('DELETE FROM chat_child WHERE collection = ? AND id = ? AND name = ?', collection, id, name)
    } else this.db.run('INSERT OR REPLACE INTO chat_child VALUES (?, ?, ?, ?)', collection, id, name, text)
  }

  private whole(path: Path): Value {
    const [collection, id, name, number] = path
    if (isInMessages(path)) {
      const range = number === undefined ? {} : { sp: number, ep: number, l: 1 }
      return valueAt(this.messages(id, range), path.slice(3))
    }
    const rows = this.db.all<Row>('SELECT name, value FROM chat_child WHERE collection = ? AND id = ?', collection, id)
    const children = treeOfRows(rows)
    if (name !== undefined) return valueAt(children, path.slice(2))
    const messages = collection === 'CHATROOMS' ? this.messages(id, {}) : null
    return treeOf([...Object.entries(children ?? {}), ['MESSAGES', messages]])
  }

  /** The messages that a query asks for, and at most those on its two bounds besides. */
  private messages(room: string | undefined, { sp, ep, l: limit, vf: side }: Query) {
    const rows = this.db.all<Row>(
      `SELECT number AS name, value FROM chat_message WHERE room = ? AND number BETWEEN ? AND ?
       ORDER BY number ${side === 'r' ? 'DESC' : 'ASC'} LIMIT ?`,
      room,
      numberOr(sp, 0),
      numberOr(ep, Number.MAX_SAFE_INTEGER),
      limit === undefined ? -1 : limit + 1,
    )
    return treeOfRows(rows)
  }
}

import type { Query } from './query'
import { isWithin, type Path, type Value } from './values'

/** Reads as the one who listens. */
export type Read = (path: Path, query?: Query) => Value

/** What the client is told, in the words of the protocol: the whole data ("d"), or a merge of paths below it ("m"). */
export interface News {
  a: 'd' | 'm'
  b: { p: string; d: Value; t?: number }
}

/** A client's wish to hear of every change at a path, or of what a query finds there. */
export class Listen {
  /** The last whole answer. */
  private sent?: string

  /** @param tag The number that the client has given to the query. */
  constructor(
    private readonly path: Path,
    private readonly query?: Query,
    private readonly tag?: number,
  ) {}

  whole(read: Read) {
    const value = read(this.path, this.query)
    const text = JSON.stringify(value)
    if (text === this.sent) return undefined
    this.sent = text
    return this.news('d', value)
  }

  isTouchedBy(cells: Path[]) {
    return cells.some((cell) => isWithin(cell, this.path) || isWithin(this.path, cell))
  }

  /** One piece of news for all that a write has changed, so that the client draws once. */
  after(cells: Path[], read: Read) {
    const { path, query } = this
    // In a query's result, one child can push another out.
    if (query || cells.some((cell) => isWithin(path, cell))) return this.whole(read)

    const merge = cells
      .filter((cell) => isWithin(cell, path))
      .map((cell) => [cell.slice(path.length).join('/'), read(cell)])
    this.sent = undefined
    return this.news('m', Object.fromEntries(merge))
  }

  private news(a: News['a'], d: Value): News {
    return { a, b: { p: this.path.join('/'), d, t: this.tag } }
  }
}

import type { BoostKind } from '@/features/boost/types'
import type { Condition } from '../../storage/conditions'
import type { Database } from '../../storage/database'
import { storedKind } from '../content/kinds'

interface Page {
  /** The filters of the list, with `visibleTo`. They hold for boosted items too. */
  where: Condition
  /** The SQL order of the items without a boost. */
  order: string
  limit: number
  offset: number
}

const running = 'FROM boost WHERE kind = ? AND ends_at > ?'

/** The FROM and WHERE of those records of a kind that are boosted now. The higher its `boost_turn`, the later the boost. */
export function fromBoosted(kind: BoostKind, [isAsked, ...asked]: Condition): Condition {
  const { table, id } = storedKind(kind)
  // CROSS JOIN tells SQLite to begin with the boosts. Their columns are renamed, so that none hides one of the table.
  const boosts = `FROM (SELECT item_id AS boosted_id, turn AS boost_turn ${running})`
  const joined = `CROSS JOIN ${table} ON ${table}.${id} = boosted_id WHERE ${isAsked}`
  return [`${boosts} ${joined}`, kind, new Date(), ...asked]
}

/** The same for all others of the kind. */
export function fromUnboosted(kind: BoostKind, [isAsked, ...asked]: Condition): Condition {
  const { table, id } = storedKind(kind)
  const from = `FROM ${table} WHERE ${table}.${id} NOT IN (SELECT item_id ${running}) AND ${isAsked}`
  return [from, kind, new Date(), ...asked]
}

/**
 * A page of a kind's table that its boosted items lead, the latest boost first. The few that are boosted are asked for
 * apart from the rest: sorting all by their boost would read the whole table, instead of one page of its index.
 */
export function boostedFirst<Row>(db: Database, kind: BoostKind, { where, order, limit, offset }: Page): Row[] {
  const [boosted, ...values] = fromBoosted(kind, where)
  const leading = db.all<Row>(
    `SELECT ${storedKind(kind).table}.* ${boosted} ORDER BY boost_turn DESC LIMIT ? OFFSET ?`,
    ...values,
    limit,
    offset,
  )
  if (leading.length === limit) return leading

  const countLeaders = () => db.get<{ count: number }>(`SELECT count(*) AS count ${boosted}`, ...values)?.count ?? 0
  const onEarlierPages = leading.length || !offset ? 0 : offset - countLeaders()
  const [others, ...otherValues] = fromUnboosted(kind, where)
  const rest = db.all<Row>(
    `SELECT * ${others} ORDER BY ${order} LIMIT ? OFFSET ?`,
    ...otherValues,
    limit - leading.length,
    onEarlierPages,
  )
  return [...leading, ...rest]
}

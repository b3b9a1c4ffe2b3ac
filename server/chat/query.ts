import { childrenOf, compareNames, pathOf, treeOf, valueAt, type Value } from './values'

/** A query as the client writes it: an order, bounds in that order, and a limit from one of the ends. */
export interface Query {
  /** What to order by: ".key", ".value" or a child's path. Absent means the names, as nothing here has a priority. */
  i?: string
  /** Limit, and the side that it counts from. */
  l?: number
  vf?: 'l' | 'r'
  /** Where it starts: the value, the name among equal values, and whether that place belongs to the result. */
  sp?: Value
  sn?: string
  sin?: boolean
  /** Where it ends, likewise. */
  ep?: Value
  en?: string
  ein?: boolean
}

export const isByName = ({ i = '.key' }: Query) => i === '.key'

const rankOf = (value: Value) =>
  value === null ? 0 : ['boolean', 'number', 'string', 'object'].indexOf(typeof value) + 1

/** The order of values: nothing, flags, numbers, texts, and last all that has children. */
function compareValues(a: Value, b: Value) {
  if (rankOf(a) !== rankOf(b) || typeof a === 'object' || typeof b === 'object') return rankOf(a) - rankOf(b)
  return a === b ? 0 : a < b ? -1 : 1
}

/** The children that a query asks for. */
export function selected(node: Value, query: Query): Value {
  const { i: order = '', l: limit, vf: side, sp, sn, sin = true, ep, en, ein = true } = query
  const orderedBy = (name: string) =>
    isByName(query) ? name : valueAt(node, [name, ...(order === '.value' ? [] : pathOf(order))])

  /** Below zero if the child comes before that place. */
  const compare = (name: string, value: Value, nameThere = name) =>
    isByName(query)
      ? compareNames(name, String(value))
      : compareValues(orderedBy(name), value) || compareNames(name, nameThere)

  const names = Object.keys(childrenOf(node))
    .filter((name) => sp === undefined || compare(name, sp, sn) > (sin ? -1 : 0))
    .filter((name) => ep === undefined || compare(name, ep, en) < (ein ? 1 : 0))
    .sort((a, b) => compare(a, orderedBy(b), b))
  const window = limit === undefined ? names : side === 'r' ? names.slice(-limit) : names.slice(0, limit)
  return treeOf(window.map((name) => [name, valueAt(node, [name])]))
}

import { childrenOf, compareNames, treeOf, valueAt, type Value } from './values'

/** A query as the client writes it: a limit from the left or right end, and bounds, both in the order of names. */
export interface Query {
  /** What to order by; absent means the names, as nothing here has a priority. */
  i?: string
  /** Limit, and the side that it counts from. */
  l?: number
  vf?: 'l' | 'r'
  /** First and last name, and whether they belong to the result. */
  sp?: Value
  sin?: boolean
  ep?: Value
  ein?: boolean
}

/** The children that a query asks for. */
export function selected(node: Value, { l: limit, vf: side, sp, sin = true, ep, ein = true }: Query): Value {
  const names = Object.keys(childrenOf(node))
    .filter((name) => sp === undefined || compareNames(name, String(sp)) > (sin ? -1 : 0))
    .filter((name) => ep === undefined || compareNames(name, String(ep)) < (ein ? 1 : 0))
    .sort(compareNames)
  const window = limit === undefined ? names : side === 'r' ? names.slice(-limit) : names.slice(0, limit)
  return treeOf(window.map((name) => [name, valueAt(node, [name])]))
}

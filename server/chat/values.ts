import { createHash } from 'node:crypto'

/** A node of the chat database: lists are kept as records whose names are numbers, and nothing is kept as null. */
export type Value = string | number | boolean | null | Tree
export interface Tree {
  [name: string]: Value
}

/** The names on the way to a node. */
export type Path = readonly string[]

export const pathOf = (text: string): Path => text.split('/').filter(Boolean)

export const isWithin = (path: Path, base: Path) => base.every((name, index) => path[index] === name)

export const childrenOf = (value: Value | undefined): Tree => (typeof value === 'object' && value ? value : {})

/** The node with these children. One without any is nothing. */
export function treeOf(children: (readonly [name: string, value: Value])[]): Value {
  const present = children.filter(([, value]) => value !== null)
  return present.length ? Object.fromEntries(present) : null
}

export function valueAt(value: Value, [name, ...rest]: Path): Value {
  if (name === undefined) return value
  const children = childrenOf(value)
  return Object.hasOwn(children, name) ? valueAt(children[name] ?? null, rest) : null
}

export const isDeeperThan = (sent: unknown, levels: number): boolean =>
  levels < 0 || (typeof sent === 'object' && Object.values(sent ?? {}).some((child) => isDeeperThan(child, levels - 1)))

/** A copy with another value at the path. What is left empty disappears. */
export function withValue(value: Value, [name, ...rest]: Path, next: Value): Value {
  if (name === undefined) return next
  const { [name]: child = null, ...others } = childrenOf(value)
  const changed = withValue(child, rest, next)
  const children = changed === null ? others : { ...others, [name]: changed }
  return Object.keys(children).length ? children : null
}

/** A value as sent by a client, with the server's time and counts filled in; `current` is what it replaces. */
export function received(sent: unknown, current: Value, now: number): Value {
  if (typeof sent === 'string' || typeof sent === 'number' || typeof sent === 'boolean') return sent
  if (typeof sent !== 'object' || !sent) return null
  const asked: unknown = '.sv' in sent ? sent['.sv'] : undefined
  if (asked === 'timestamp') return now
  if (typeof asked === 'object' && asked && 'increment' in asked && typeof asked.increment === 'number') {
    return asked.increment + (typeof current === 'number' ? current : 0)
  }
  if ('.value' in sent) return received(sent['.value'], current, now)
  return treeOf(
    Object.entries(sent)
      .filter(([name]) => !name.startsWith('.'))
      .map(([name, child]) => [name, received(child, valueAt(current, [name]), now)]),
  )
}

export const isInteger = (name: string) => /^(0|-?[1-9]\d{0,9})$/.test(name) && Math.abs(Number(name)) < 2 ** 31

/** The order of names: numbers first, by size, then texts. */
export function compareNames(a: string, b: string) {
  if (isInteger(a) && isInteger(b)) return Number(a) - Number(b)
  if (isInteger(a) !== isInteger(b)) return isInteger(a) ? -1 : 1
  return a === b ? 0 : a < b ? -1 : 1
}

const sha1 = (text: string) => createHash('sha1').update(text).digest('base64')

function numberText(value: number) {
  const bytes = Buffer.alloc(8)
  bytes.writeDoubleBE(value)
  return bytes.toString('hex')
}

/** The fingerprint by which a client's transaction tells which value it started from. */
export function hashOf(value: Value): string {
  if (value === null) return ''
  if (typeof value === 'number') return sha1(`number:${numberText(value)}`)
  if (typeof value !== 'object') return sha1(`${typeof value}:${value}`)
  const names = Object.keys(value).sort(compareNames)
  return names.length ? sha1(names.map((name) => `:${name}:${hashOf(value[name] ?? null)}`).join('')) : ''
}

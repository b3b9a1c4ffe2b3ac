import { pick } from '@/toolkit/rules/pick'
import { refuse, Refusal } from './answers'
import type { FileKind } from './fileKinds'

/** What the reader of a form has to know of a field before its content arrives. */
interface Traits {
  /** How often a form may hold it; not set for a single value. */
  most?: number
  /** Set where it is a file. */
  kinds?: readonly FileKind[]
  /** Such a file must not lie among the uploads. */
  isPrivate?: boolean
}

const isEmpty = (sent: unknown) => sent === undefined || sent === null || (typeof sent === 'string' && !sent.trim())

/**
 * One field of an endpoint. It turns what the app sends (`Sent`) into what the handler gets (`Value`), or refuses the
 * request. It has to be there, and not empty, unless it says otherwise. `fields.ts` has all kinds.
 */
export class Field<Value, Sent = never> {
  /** Only for the type check, which holds a declaration to the endpoint's contract. */
  declare readonly takes: (sent: Sent) => void

  constructor(
    readonly read: (sent: unknown, name: string) => Value,
    readonly traits: Traits = {},
  ) {}

  /** Left out or empty, it is the fallback. */
  or<const Fallback>(fallback: Fallback) {
    return this.reading((sent, name) => (isEmpty(sent) ? fallback : this.read(sent, name)))
  }

  /** Left out or empty, it is `undefined`. */
  get optional() {
    return this.or(undefined)
  }

  /** For edits: left out it is `undefined`, which means "leave it as it is", and sent empty it is `cleared`. */
  clearable(cleared: Value) {
    return this.reading((sent, name) => (sent === undefined ? undefined : this.or(cleared).read(sent, name)))
  }

  /** Refuses in these words, whatever is wrong. */
  saying(message: string) {
    return new Field<Value, Sent>((sent, name) => {
      try {
        return this.read(sent, name)
      } catch (error) {
        throw error instanceof Refusal ? refuse(message) : error
      }
    }, this.traits)
  }

  private reading<Other>(read: Field<Other>['read']) {
    return new Field<Other, Sent | undefined>(read, this.traits)
  }
}

/** Fields by their names. */
export type Shape = Record<string, Field<unknown>>

export type Values<Fields extends Shape> = { [Name in keyof Fields]: ReturnType<Fields[Name]['read']> }

/** Reads each field of a shape. What the shape doesn't name is left behind. */
export function readShape<Fields extends Shape>(shape: Fields, sent: (name: string, field: Field<unknown>) => unknown) {
  const values = Object.entries(shape).map(([name, field]) => [name, field.read(sent(name, field), name)])
  return Object.fromEntries(values) as Values<Fields>
}

/** Those of a record's fields that the shape names. */
export const pickShape = <Fields extends Shape>(shape: Fields, whole: NoInfer<Values<Fields>>) =>
  pick(whole, ...Object.keys(shape)) as Values<Fields>

const inWords = (name: string) => name.replace('[]', '').replaceAll('_', ' ')

/** "The first name is too long: 60 characters at most." */
export const refuseField = (name: string, problem: string) => refuse(`The ${inWords(name)} ${problem}.`)

export const tooMany = (name: string, most: number) => refuseField(name, `list is too long: ${most} at most`)

/** A field that can't be empty. */
export const required = <Value, Sent>(read: Field<Value>['read'], traits?: Traits) =>
  new Field<Value, Sent>((sent, name) => {
    if (isEmpty(sent)) throw refuseField(name, 'is missing')
    return read(sent, name)
  }, traits)

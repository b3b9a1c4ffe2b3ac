import type { beyond } from './beyond'

/** The fields of a record by their names, and those of the records inside it. `true` stands for whatever a field holds. */
export interface Fields {
  readonly [name: string]: true | Fields
}

type Names<Text extends string> = Text extends `${infer First} ${infer Rest}` ? First | Names<Rest> : Text

type Part<One> = One extends string ? { readonly [Name in Names<One>]: true } : One

type All<Parts extends readonly unknown[]> = Parts extends readonly [infer First, ...infer Rest]
  ? Part<First> & All<Rest>
  : unknown

/** Puts them together from lists of names, from records whose fields all belong to it too, and from named records inside it. */
export const fields = <const Parts extends readonly (string | Fields)[]>(...parts: Parts) =>
  Object.assign(
    {},
    ...parts.map((part) =>
      typeof part === 'string' ? Object.fromEntries(part.split(' ').map((name) => [name, true])) : part,
    ),
  ) as All<Parts>

type RowOf<Data> = Data extends readonly (infer Row)[] ? RowOf<Row> : Data

/**
 * What has to be promised of an answer for its type to be true: each of its fields, unless the type calls it optional or this
 * back-end says it `beyond` the promise. `Place` is the answer's path, and the names that lead to a record inside it.
 */
export type Needed<Data, Place extends string> =
  | true
  | (RowOf<NonNullable<Data>> extends infer Row
      ? Row extends object
        ? {
            readonly [
              Name in keyof Row & string as Record<never, never> extends Pick<Row, Name>
                ? never
                : (Name | `${Place}.${Name}`) & keyof typeof beyond extends never
                  ? Name
                  : never
            ]: Needed<Row[Name], `${Place}.${Name}`>
          }
        : never
      : never)

import type { Value } from './database'

/** A piece of SQL with the values that are bound in it. */
export type Condition = [sql: string, ...values: Value[]]

const joined = (word: string, conditions: Condition[]): Condition => [
  `(${conditions.map(([sql]) => sql).join(` ${word} `)})`,
  ...conditions.flatMap(([, ...values]) => values),
]

export const allOf = (...conditions: Condition[]): Condition => (conditions.length ? joined('AND', conditions) : ['1'])

export const anyOf = (...conditions: Condition[]): Condition => (conditions.length ? joined('OR', conditions) : ['0'])

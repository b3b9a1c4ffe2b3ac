import { timestamp } from './storage/database'

/** Lengths of time are milliseconds. */
export const minute = 60_000
export const hour = 60 * minute
export const day = 24 * hour

/** The `timestamp` of so long ago: `ago(3 * day)`. */
export const ago = (length: number) => timestamp(Date.now() - length)

export const fromNow = (length: number) => timestamp(Date.now() + length)

/** The moment that a `timestamp` stands for, counted like `Date.now()`. */
export const timeOf = (stamp: string) => Date.parse(`${stamp}Z`)

import { isDeepStrictEqual } from 'node:util'
import type { Database } from '../storage/database'
import { Refusal } from './answers'

/**
 * The result of slow work, such as a password's hash: `waitFor(hashPassword, password)`.
 *
 * A transaction can't wait, since all requests share one connection. So the handler is broken off here and what it has
 * written is taken back; once the work is done, it runs again from its first line and gets the result at once. All that
 * it checks is thus checked after the wait, and work whose arguments have changed meanwhile is done anew.
 */
export type WaitFor = <Arguments extends unknown[], Result>(
  work: (...values: Arguments) => Promise<Result>,
  ...values: Arguments
) => Result

/** The work, and the values that it was given. */
type Call = unknown[]

const mostWaits = 30

const brokenOff = new Error('The handler waits for slow work.')

/** Runs a handler as one transaction: all that it writes is kept, or nothing but what its refusal remembers. */
export async function transact<Result>(db: Database, handler: (waitFor: WaitFor) => Result): Promise<Result> {
  const finished: { call: Call; result: unknown }[] = []

  while (finished.length <= mostWaits) {
    let wanted: { call: Call; start: () => Promise<unknown> } | undefined
    const waitFor: WaitFor = (work, ...values) => {
      const call = [work, ...values]
      const known = finished.find((earlier) => isDeepStrictEqual(earlier.call, call))
      if (known) return known.result as Awaited<ReturnType<typeof work>>
      wanted ??= { call, start: () => work(...values) }
      throw brokenOff
    }

    try {
      return db.transaction(() => {
        const result = handler(waitFor)
        if (wanted) throw brokenOff // even if the handler has caught it
        return result
      })
    } catch (error) {
      if (!wanted) {
        if (error instanceof Refusal && error.options.remember) db.transaction(error.options.remember)
        throw error
      }
    }
    finished.push({ call: wanted.call, result: await wanted.start() })
  }
  throw new Error('`waitFor` has to be given the same function and the same values each time that the handler runs.')
}

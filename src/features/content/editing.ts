import type { Outcome } from '@/core/api/answer'
import type { OnceOptions } from '@/core/api/send'
import { pick } from '@/toolkit/rules/pick'

/**
 * For the request of an edit. No more is promised of its answer than that it is done, so what follows gets the `id` that the
 * form has sent, under the name that it has in the answer to something new.
 */
export const editing =
  <Name extends string, Fields extends Record<Name, string>>(
    id: Name,
    send: (fields: Fields, options: OnceOptions) => Promise<Outcome<unknown>>,
  ) =>
  async (
    fields: Fields,
    { finish, ...options }: OnceOptions<Pick<Fields, Name>>,
  ): Promise<Outcome<Pick<Fields, Name>>> => {
    const edited = pick(fields, id)
    const outcome = await send(fields, { ...options, finish: () => finish?.(edited) })
    return { ...outcome, data: outcome.ok ? edited : null }
  }

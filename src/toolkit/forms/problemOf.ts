import type { Outcome } from '@/core/api/answer'

/** Why a form was not taken. Without a field it is only told. */
export interface Problem<Field extends string> {
  message: string
  field?: Field
  /** Of its toast, in milliseconds. */
  duration?: number
}

/**
 * Lays a refusal on the field that caused it, in the server's words or in the form's own. A request that succeeded or
 * got no answer is no field's fault: its outcome passes through.
 */
export function problemOf<Field extends string, Result extends Pick<Outcome<unknown>, 'ok' | 'failure' | 'message'>>(
  outcome: Result,
  field: Field,
  message = outcome.message,
): Problem<Field> | Result {
  return outcome.ok || outcome.failure || !message ? outcome : { field, message }
}

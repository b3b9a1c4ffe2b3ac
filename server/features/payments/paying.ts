import type { ApiPath } from '@/core/api/types'
import { accepted, answer, refuse } from '../../api/answers'
import type { Agreed, Endpoint, Handler, SignedInContext } from '../../api/endpoints'
import type { Shape } from '../../api/field'
import { cents, choice, flag, id } from '../../api/fields'
import { removeUpload, Upload } from '../../api/uploads'

const creatingShape = { attempt_id: id.optional }

/** All may be left out, since many requests cost money only at times. */
const paymentShape = {
  payment_method: choice('1', '2').or('1'),
  payment_card_type: choice('new', 'old').or('old'),
  strip_token: id.optional,
  remember_card: flag,
  pay_amount: cents.optional,
  ...creatingShape,
}

/** A request to a `paying` endpoint, as its handler sees it: `PayingContext<typeof itsOwnFields>`. */
export type PayingContext<Fields extends Shape = Record<never, never>> = SignedInContext<Fields & typeof paymentShape>

/** Runs a handler once for each attempt that succeeds. Its retries get that first answer, and change nothing. */
function oncePerAttempt(path: string, context: SignedInContext<typeof creatingShape>, handle: () => unknown) {
  const { db, fields, user } = context
  if (!fields.attempt_id) return handle()

  const known = db.get<{ path: string; answer: string }>(
    'SELECT path, answer FROM payment_attempt WHERE user_id = ? AND attempt_id = ?',
    user.user_id,
    fields.attempt_id,
  )
  if (known) {
    if (known.path !== path) throw refuse('This attempt belongs to another payment. Please start again.')
    // Its files have come a second time, and no record names these.
    for (const sent of Object.values<unknown>(fields).flat())
      if (sent instanceof Upload) removeUpload(context, sent.name)
    const { data, ...more } = JSON.parse(known.answer) as ReturnType<typeof accepted>
    return answer(data, more)
  }

  const result = handle()
  const { user_id } = user
  db.insert('payment_attempt', {
    user_id,
    attempt_id: fields.attempt_id,
    path,
    answer: JSON.stringify(accepted(result)),
  })
  return result
}

/** Like `signedIn`, for an endpoint that adds a record for free: a retry after a lost answer adds no second one. */
export const creating = <Path extends ApiPath, Fields extends Shape>(
  path: Path,
  fields: Fields & Agreed<Path, Fields>,
  handle: Handler<Path, SignedInContext<Fields & typeof creatingShape>>,
): Endpoint => ({
  path,
  isForGuests: false,
  fields: { ...fields, ...creatingShape },
  handle: (context: SignedInContext<Fields & typeof creatingShape>) =>
    oncePerAttempt(path, context as SignedInContext<typeof creatingShape>, () => handle(context)),
})

/**
 * Like `signedIn`, for an endpoint that may cost money. It adds the payment fields to the endpoint's own, so that the
 * handler can pass its context to `takePayment`, and it answers retries by itself.
 */
export const paying = <Path extends ApiPath, Fields extends Shape>(
  path: Path,
  fields: Fields & Agreed<Path, Fields>,
  handle: Handler<Path, PayingContext<Fields>>,
): Endpoint => ({
  path,
  isForGuests: false,
  fields: { ...fields, ...paymentShape },
  handle: (context: PayingContext<Fields>) => oncePerAttempt(path, context as PayingContext, () => handle(context)),
})

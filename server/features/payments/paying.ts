import { isDeepStrictEqual } from 'node:util'
import type { AnswerOf, ApiPath } from '@/core/api/types'
import type { PushKind } from '@/features/notifications/types'
import { accepted, answer, refuse } from '../../api/answers'
import type { Agreed, Endpoint, Handler, SignedInContext } from '../../api/endpoints'
import type { Shape, Values } from '../../api/field'
import { cents, choice, commaList, flag, id, unread } from '../../api/fields'
import { removeUpload, Upload } from '../../api/uploads'
import type { Database } from '../../storage/database'

export const creatingShape = {
  attempt_id: id.optional,
  /** What this person has sent from other forms without hearing of it. */
  unanswered_ids: commaList(id, 1000),
  /** Nobody waits for it any more: it only asks what became of the attempt. */
  only_asks: flag,
}

/** Who pays, and with what: another card makes no other purchase. */
const meansShape = {
  payment_method: choice('1', '2').or('1'),
  payment_card_type: choice('new', 'old').or('old'),
  strip_token: id.optional,
  saved_card: id.optional,
  remember_card: flag,
  ...creatingShape,
}

/** All may be left out, since many requests cost money only at times. */
const paymentShape = {
  ...meansShape,
  pay_amount: cents.optional,
  // Fees and cards are known here, and no price depends on the device.
  ...unread('stripe_customer_id', 'paid_category'),
  ...unread('device_os', 'device_ip_address', 'device_uniqueid', 'latitude', 'longitude'),
}

/** A request to a `paying` endpoint, as its handler sees it: `PayingContext<typeof itsOwnFields>`. */
export type PayingContext<Fields extends Shape = Record<never, never>> = SignedInContext<Fields & typeof paymentShape>

/** What an attempt has made. */
export interface Made {
  /** The id of its record, if lists show that. */
  id?: string
  /** Tells the person of it, who may not know: "Your order VO-007031 has been placed." */
  words: string
  /** The kind of push that opens it. Left out where it has cost nothing: then whatever follows needs no question. */
  type?: PushKind
  /** Where there can be only one: puts what is asked for now in its place, and gives the answer to that. `add` adds it anew. */
  replace?: (add: () => unknown) => unknown
}

/**
 * Finds what the first request of an attempt has made, from what it asked for and the answer that it got. Undefined once
 * that has ended: it was cancelled, say, or used up. Then the attempt can begin anew.
 */
export type FindMade<Path extends ApiPath, Fields extends Shape> = (
  context: SignedInContext<Fields & typeof creatingShape>,
  first: { asked: Values<Fields>; data: AnswerOf<Path> },
) => Made | undefined

/** All that a request asks for, in one text. A file counts by its content. */
const askedIn = (fields: object) =>
  JSON.stringify(
    Object.fromEntries(Object.entries(fields).filter(([name]) => !(name in meansShape))),
    (_, value: unknown) => (value instanceof Upload ? value.digest : value),
  )

/**
 * Runs a handler once for each attempt that succeeds. The same again gets that first answer, and changes nothing. If
 * something else is asked for, the app is told what exists already.
 */
function oncePerAttempt<Path extends ApiPath, Fields extends Shape>(
  path: Path,
  context: SignedInContext<Fields & typeof creatingShape>,
  handle: () => unknown,
  findMade: FindMade<Path, Fields>,
) {
  const { db, user } = context
  const fields: Values<typeof creatingShape> & { pay_amount?: number } = context.fields
  const { attempt_id, unanswered_ids, only_asks, pay_amount } = fields
  if (!attempt_id) return handle()
  const asked = askedIn(fields)
  const madeBy = (one: { asked: string; answer: string }) => {
    const { data } = JSON.parse(one.answer) as { data: AnswerOf<Path> }
    return findMade(context, { asked: JSON.parse(one.asked) as Values<Fields>, data })
  }

  // Nobody pays twice without having been asked. What another form has added is no matter where this one is free.
  const others = pay_amount && !only_asks ? unanswered_ids : []
  for (const earlier_id of [attempt_id, ...others]) {
    const isOwn = earlier_id === attempt_id
    const known = db.get<{ path: string; asked: string; answer: string }>(
      'SELECT path, asked, answer FROM payment_attempt WHERE user_id = ? AND attempt_id = ?',
      user.user_id,
      earlier_id,
    )
    if (known && known.path !== path) throw refuse('This attempt belongs to another payment. Please start again.')
    const made = known && madeBy(known)
    if (!made) continue
    const { id, type, words, replace } = made
    const { data, ...more } = JSON.parse(known.answer) as ReturnType<typeof accepted>
    // Another version of the server may have declared the fields in another order.
    if (only_asks || (isOwn && isDeepStrictEqual(JSON.parse(known.asked), JSON.parse(asked)))) {
      // Its files have come a second time, and no record names these.
      for (const sent of Object.values<unknown>(fields).flat())
        if (sent instanceof Upload) removeUpload(context, sent.name)
      // What has been added has an answer of its own. An edit's would say nothing of what it had left out.
      return answer(data, only_asks ? { ...more, message: (id && more.message) || words } : more)
    }
    const add = handle
    if (replace) handle = () => replace(add)
    else if (type || isOwn)
      throw refuse(words, {
        // Whatever is free now needs no question.
        more: { success: false, data, earlier: { attempt_id: earlier_id, type: pay_amount ? type : undefined, id } },
      })
  }

  if (only_asks) throw refuse('No data Found')
  const result = handle()
  const row = { path, asked, answer: JSON.stringify(accepted(result)) }
  db.run('DELETE FROM payment_attempt WHERE user_id = ? AND attempt_id = ?', user.user_id, attempt_id)
  db.insert('payment_attempt', { user_id: user.user_id, attempt_id, ...row, made: madeBy(row)?.id })
  return result
}

/**
 * The attempt that has made a record, by which the app learns from lists and pages what became of a lost answer. `path`
 * tells it from what was paid for the same record later.
 */
export const attemptOf = (db: Database, user_id: string, made: string, path?: ApiPath) =>
  db.get<{ attempt_id: string }>(
    'SELECT attempt_id FROM payment_attempt WHERE made = ? AND user_id = ? AND path = ifnull(?, path)',
    made,
    user_id,
    path,
  )?.attempt_id

/**
 * For what is done anew when it is sent again, since somebody else may have changed the record in between. Whoever has left
 * without an answer hears these words. By default, it is an edit.
 */
export const doneAnew =
  (words = 'Your changes have been saved.') =>
  ({ fields }: { fields: { only_asks: boolean } }, { asked }: { asked: object }): Made | undefined => {
    if (!fields.only_asks) return undefined
    const isLatest = isDeepStrictEqual(asked, JSON.parse(askedIn(fields)))
    return { words: isLatest ? words : 'Your earlier changes have been saved, but the last ones have not.' }
  }

/**
 * Like `signedIn`, for an endpoint that adds a record for free, or changes one: a retry after a lost answer adds no second one,
 * and whoever has left hears of it.
 */
export const creating = <Path extends ApiPath, Fields extends Shape>(
  path: Path,
  fields: Fields & Agreed<Path, Fields, typeof creatingShape>,
  handle: Handler<Path, SignedInContext<Fields & typeof creatingShape>>,
  findMade: FindMade<Path, Fields> = doneAnew(),
): Endpoint => ({
  path,
  isForGuests: false,
  fields: { ...fields, ...creatingShape },
  handle: (context: SignedInContext<Fields & typeof creatingShape>) =>
    oncePerAttempt(path, context, () => handle(context), findMade),
})

/**
 * Like `signedIn`, for an endpoint that may cost money. It adds the payment fields to the endpoint's own, so that the
 * handler can pass its context to `takePayment`, and it answers retries by itself.
 */
export const paying = <Path extends ApiPath, Fields extends Shape>(
  path: Path,
  fields: Fields & Agreed<Path, Fields, typeof paymentShape>,
  handle: Handler<Path, PayingContext<Fields>>,
  findMade: FindMade<Path, Fields> = doneAnew(),
): Endpoint => ({
  path,
  isForGuests: false,
  fields: { ...fields, ...paymentShape },
  handle: (context: PayingContext<Fields>) => oncePerAttempt(path, context, () => handle(context), findMade),
})

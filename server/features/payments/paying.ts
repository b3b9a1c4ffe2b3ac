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
  /** Short for what is asked for. A question names it by that. */
  digest: id.or(''),
  /** The community in which its form was begun. `adding` shares there what that adds. */
  begun_in: id.optional,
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
export const paymentShape = {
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
  /** Turns it into what its form asks for now, and gives the answer to that. `add` adds it anew. */
  replace?: (add: () => unknown) => unknown
  /** There can be no other beside it, so what comes from another form replaces it, too. */
  isOnly?: boolean
}

/**
 * Finds what an attempt has made, from what it has asked for last and the answer that it got. Undefined once that has ended:
 * it was cancelled, say, or used up. Then the attempt can begin anew.
 */
type FindMade<Path extends ApiPath, Fields extends Shape, Added = typeof creatingShape> = (
  context: SignedInContext<Fields & Added>,
  last: { asked: Values<Fields>; data: AnswerOf<Path> },
) => Made | undefined

/** All that a request asks for, in one text. A file counts by its content. */
const askedIn = (fields: object) =>
  JSON.stringify(fields, (name, value: unknown) => {
    if (name in meansShape) return undefined
    return value instanceof Upload ? value.digest : value
  })

const findAttempt = (db: Database, user_id: string, attempt_id: string) =>
  db.get<Record<'path' | 'asked' | 'answer' | 'digest' | 'words', string>>(
    'SELECT * FROM payment_attempt WHERE user_id = ? AND attempt_id = ?',
    user_id,
    attempt_id,
  )

/**
 * Runs a handler, and keeps what its attempt has asked for last. The same again gets the same answer, and changes nothing.
 * Anything else replaces what the attempt has made. What was paid for stays: then the app is told of it first.
 */
function oncePerAttempt<Path extends ApiPath, Fields extends Shape>(
  path: Path,
  context: SignedInContext<Fields & typeof creatingShape>,
  handle: () => unknown,
  findMade?: FindMade<Path, Fields>,
) {
  const { db, user } = context
  const fields: Values<typeof creatingShape> & { pay_amount?: number } = context.fields
  const { attempt_id, unanswered_ids, digest, pay_amount } = fields
  if (!attempt_id) return handle()
  const asked = askedIn(fields)
  const madeBy = (one: { asked: string; answer: string }) => {
    const { data } = JSON.parse(one.answer) as { data: AnswerOf<Path> }
    return findMade?.(context, { asked: JSON.parse(one.asked) as Values<Fields>, data })
  }

  const respond = () => {
    // Nobody pays twice without having been asked. What another form has added is no matter where this one is free.
    for (const earlier_id of [attempt_id, ...(pay_amount ? unanswered_ids : [])]) {
      const isOwn = earlier_id === attempt_id
      const known = findAttempt(db, user.user_id, earlier_id)
      if (known && known.path !== path) throw refuse('This attempt belongs to another payment. Please start again.')
      const made = known && madeBy(known)
      if (!made) continue
      // Another version of the server may have declared the fields in another order.
      if (isOwn && isDeepStrictEqual(JSON.parse(known.asked), JSON.parse(asked))) {
        // Its files have come a second time, and no record names these.
        for (const sent of Object.values<unknown>(fields).flat())
          if (sent instanceof Upload) removeUpload(context, sent.name)
        return JSON.parse(known.answer) as ReturnType<typeof accepted>
      }
      const { id, type, words, replace, isOnly } = made
      if (replace && (isOwn || isOnly)) return accepted(replace(handle))
      if (type && pay_amount)
        throw refuse(words, { more: { success: false, data: [], earlier: { attempt_id: earlier_id, type, id } } })
    }
    return accepted(handle())
  }

  const result = respond()
  const row = { path, digest, asked, answer: JSON.stringify(result) }
  const { id: made, words = '' } = madeBy(row) ?? {}
  db.run('DELETE FROM payment_attempt WHERE user_id = ? AND attempt_id = ?', user.user_id, attempt_id)
  db.insert('payment_attempt', { user_id: user.user_id, attempt_id, ...row, made, words })
  return answer(result.data, result)
}

const questionShape = { attempt_id: id, only_asks: id }

/** Tells whoever has left a form without an answer what became of it. `only_asks` is the digest of what they asked for last. */
const question: Endpoint['question'] = {
  fields: questionShape,
  handle({ db, fields, user }: SignedInContext<typeof questionShape>) {
    const known = findAttempt(db, user.user_id, fields.attempt_id)
    if (!known) throw refuse('No data Found')
    const { data, message } = JSON.parse(known.answer) as ReturnType<typeof accepted>
    const words = message || known.words
    // An older app names none.
    const isAll = known.digest === '' || known.digest === fields.only_asks
    return answer(data, { message: isAll ? words : `${words} But your last changes have not been saved.` })
  },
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

/** For a record that is deleted: nobody is told any more that it has been added. */
export const forgetAttempts = (db: Database, made: string) => db.run('DELETE FROM payment_attempt WHERE made = ?', made)

/**
 * Like `signedIn`, for an endpoint that adds a record for free, or changes one: sent again after a lost answer, it adds no
 * second one, and whoever has left hears of it. Without `findMade` it is done again, since somebody else may have changed the
 * record in between.
 */
export const creating = <Path extends ApiPath, Fields extends Shape>(
  path: Path,
  fields: Fields & Agreed<Path, Fields, typeof creatingShape>,
  handle: Handler<Path, SignedInContext<Fields & typeof creatingShape>>,
  findMade?: FindMade<Path, Fields>,
): Endpoint => ({
  path,
  isForGuests: false,
  fields: { ...fields, ...creatingShape },
  question,
  handle: (context: SignedInContext<Fields & typeof creatingShape>) =>
    oncePerAttempt(path, context, () => handle(context), findMade),
})

/**
 * The same for an endpoint that may cost money. It adds the payment fields to the endpoint's own, so that the handler can
 * pass its context to `takePayment`.
 */
export const paying = <Path extends ApiPath, Fields extends Shape>(
  path: Path,
  fields: Fields & Agreed<Path, Fields, typeof paymentShape>,
  handle: Handler<Path, PayingContext<Fields>>,
  findMade?: FindMade<Path, Fields, typeof paymentShape>,
) => creating<Path, Fields & typeof paymentShape>(path, { ...fields, ...paymentShape } as never, handle, findMade)

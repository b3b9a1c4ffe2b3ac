import type { AnswerOf, ApiPath, FieldsOf } from '@/core/api/types'
import type { UserRecord } from '@/core/types'
import type { Resources } from '../resources'
import { refuse, type Answer } from './answers'
import type { Field, Shape, Values } from './field'
import type { AnyText } from './fields'
import type { WaitFor } from './transact'

/** The person who asks, as the access token tells. */
export interface Caller extends Pick<UserRecord, 'user_id' | 'email' | 'first_name'> {
  /** Answers that replace the app's user record hold it. */
  access_token: string
}

/** One request, as a handler sees it: `Context<typeof itsFields>`. */
export interface Context<Fields extends Shape = Record<never, never>> extends Resources {
  fields: Values<Fields>
  user?: Caller
  /** When the request began to arrive, in milliseconds. An upload takes its time. */
  began: number
  /** The address that it comes from, for what one of them may do only so often. */
  sender: string
  waitFor: WaitFor
}

export interface SignedInContext<Fields extends Shape = Record<never, never>> extends Context<Fields> {
  user: Caller
}

/** The part of it that is enough to do something as somebody. The console has it too, for people without a login. */
export interface ActingContext<Sent = unknown> extends Resources {
  fields: Sent
  user: Omit<Caller, 'access_token'>
}

export interface Endpoint {
  path: string
  isForGuests: boolean
  fields: Shape
  /** Runs inside the request's transaction, once the caller and the fields have been checked. */
  handle(context: Context<Shape>): unknown
  /** Answers a request that has these fields, in the place of the above. */
  question?: Pick<Endpoint, 'fields' | 'handle'>
}

/** A value of the app as it arrives in a form. */
type OnTheWire<Sent> = Sent extends string | number | boolean
  ? string extends Sent
    ? AnyText
    : number extends Sent
      ? AnyText
      : `${Sent}`
  : Sent extends readonly (infer Item)[]
    ? readonly OnTheWire<Item>[]
    : Sent extends null | undefined
      ? undefined
      : Sent

/** Each field that the app sends is declared. The client adds the caller's own two. */
type Complete<Path extends ApiPath, Fields> = {
  [Name in Exclude<keyof FieldsOf<Path>, keyof Fields | 'user_id' | 'access_token'>]: 'The app sends this field.'
}

/**
 * Each declared field is one that the app sends, and takes all that the app may send in it; and none is forgotten.
 * `Added` are those that the endpoint has in any case.
 */
export type Agreed<Path extends ApiPath, Fields, Added = unknown> = {
  [Name in keyof Fields]: Name extends keyof FieldsOf<Path>
    ? Field<unknown, OnTheWire<Exclude<FieldsOf<Path>[Name], ''>>>
    : 'The app does not send this field.'
} & Complete<Path, NoInfer<Fields> & Added>

/** A handler can't be `async`: slow work goes through `waitFor`. */
export type Handler<Path extends ApiPath, Seen> = (
  context: Seen,
) => unknown extends AnswerOf<Path> ? void | Answer<[]> : AnswerOf<Path> | Answer<AnswerOf<Path>>

/** Callable without an account. */
export const anyone = <Path extends ApiPath, Fields extends Shape>(
  path: Path,
  fields: Fields & Agreed<Path, Fields>,
  handle: Handler<Path, Context<Fields>>,
): Endpoint => ({ path, isForGuests: true, fields, handle })

/**
 * Callable with a valid access token. A `user_id` in the form must be the caller's, unless the endpoint declares it: then
 * it names somebody else.
 */
export const signedIn = <Path extends ApiPath, Fields extends Shape>(
  path: Path,
  fields: Fields & Agreed<Path, Fields>,
  handle: Handler<Path, SignedInContext<Fields>>,
): Endpoint => ({ path, isForGuests: false, fields, handle })

export const anotherAccount = () => refuse('This belongs to another account.')

export const noLongerExists = () => refuse('This no longer exists.')

/** Refuses all but the one to whom a record belongs. Without an owner, there is no such record. */
export function requireOwner(caller: ActingContext['user'], ownerId: string | undefined): asserts ownerId is string {
  if (ownerId === undefined) throw noLongerExists()
  if (ownerId !== caller.user_id) throw anotherAccount()
}

/** Callable by the one to whom the record belongs; `ownerOf` finds that person's user_id. */
export const owner = <Path extends ApiPath, Fields extends Shape>(
  path: Path,
  fields: Fields & Agreed<Path, Fields>,
  ownerOf: (context: SignedInContext<NoInfer<Fields>>) => string | undefined,
  handle: Handler<Path, SignedInContext<Fields>>,
) =>
  signedIn<Path, Fields>(path, fields, (context) => {
    requireOwner(context.user, ownerOf(context))
    return handle(context)
  })

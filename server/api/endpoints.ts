import type { UserRecord } from '@/core/types'
import type { Backend } from '../backend'
import type { UploadedFile } from '../http/http'
import type { Outbox } from '../push/outbox'
import type { Database } from '../storage/database'

type MaybePromise<Type> = Type | Promise<Type>

/** One request, as a handler sees it. */
export interface Context {
  db: Database
  fields: Record<string, string | undefined>
  files: Record<string, UploadedFile[] | undefined>
  outbox: Outbox
  backend: Backend
}

/** The person who asks, as the access token tells. */
export type Caller = Pick<UserRecord, 'user_id' | 'email' | 'first_name'>

export interface SignedInContext extends Context {
  user: Caller
  /** The token that the caller sent: answers that replace the app's user record hold it. */
  access_token: string
}

/** Who may call: `caller` finds the person, and a refused one is thrown as a `Refusal`. */
export interface Endpoint {
  readonly handle: (context: Context, caller: () => SignedInContext) => MaybePromise<unknown>
}

/** The handlers of one feature, by route ("/Users/Login"). */
export class EndpointTable {
  readonly handlers = new Map<string, Endpoint>()

  constructor(table: Record<string, Endpoint>) {
    for (const [route, endpoint] of Object.entries(table)) this.handlers.set(route, endpoint)
  }
}

/** The controller and action of an address, whatever its base and API version. */
export function routeOf(address: string) {
  return /\/api(?:\/v\w+)?(\/\w+(?:\/\w+)?)\/?$/.exec(address)?.[1]
}

/** A feature's table of handlers, by the addresses of `@/core/api/endpoints`. */
export const endpoints = (table: Record<string, Endpoint>) => new EndpointTable(table)

/** A "no" that the user may read. With `data` null the app stays silent about it. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly data: [] | null,
  ) {
    super(message)
  }
}

export const refuse = (message: string, data: [] | null = []) => new Refusal(message, data)

/** An answer with more than its data: a message, or the ads and suggestions of a list. */
export class Answer {
  constructor(
    readonly data: unknown,
    readonly more: { message?: string; success?: boolean; advData?: unknown[]; suggestionData?: unknown[] },
  ) {}
}

export const answer = (data: unknown, more: Answer['more'] = {}) => new Answer(data, more)

/** Callable without an account. */
export const anyone = (handler: (context: Context & { user?: Caller }) => MaybePromise<unknown>): Endpoint => ({
  handle: (context, caller) => handler(context.fields.access_token ? caller() : context),
})

/**
 * Callable with a valid access token. A `user_id` in the form must be the caller's; with `namesOthers` it names the
 * people asked about instead.
 */
export const signedIn = (
  handler: (context: SignedInContext) => MaybePromise<unknown>,
  { namesOthers = false } = {},
): Endpoint => ({
  handle: (_, caller) => {
    const context = caller()
    const { user_id } = context.fields
    if (!namesOthers && user_id && user_id !== context.user.user_id) throw refuse('This belongs to another account.')
    return handler(context)
  },
})

/** Callable by the one to whom the record belongs; `of` finds that person's user_id. */
export const owner = (
  of: (context: SignedInContext) => string | undefined,
  handler: (context: SignedInContext) => MaybePromise<unknown>,
): Endpoint =>
  signedIn((context) => {
    const user_id = of(context)
    if (user_id === undefined) throw refuse('Data Not Found')
    if (user_id !== context.user.user_id) throw refuse('This belongs to another account.')
    return handler(context)
  })

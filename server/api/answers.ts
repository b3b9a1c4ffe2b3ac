import type { ResponseEnvelope } from '@/core/types'

/** An answer with more than its data: a message, or the ads and suggestions of a list. */
export class Answer<Data> {
  constructor(
    readonly data: Data,
    readonly more: Omit<Partial<ResponseEnvelope>, 'status' | 'data' | 'earlier'>,
  ) {}
}

export const answer = <Data>(data: Data, more: Answer<Data>['more']) => new Answer(data, more)

/** The answer of an endpoint that has nothing to give but a word. */
export const done = (message: string) => answer<[]>([], { message })

interface RefusalOptions {
  /** What is written although all else is taken back: that a wrong code was tried, say. */
  remember?: () => void
  /** What the answer says besides, where the app reads more of a refusal than its words. */
  more?: { success: false; data: unknown } & Pick<ResponseEnvelope, 'earlier'>
}

/** A "no" that the user may read. Thrown, it takes back all that the request has done. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly options: RefusalOptions,
  ) {
    super(message)
  }
}

export const refuse = (message: string, options: RefusalOptions = {}) => new Refusal(message, options)

/** The app ends the session when it reads this. */
export const invalidToken = 'Invalid Token'

/** The body that tells the app what a handler has returned. */
export function accepted(result: unknown) {
  const { data, more } = result instanceof Answer ? result : { data: result, more: {} }
  return { status: true, message: '', data: data ?? [], ...more }
}

/** The body that tells the app of a refusal. */
export function refused({ message, options }: Refusal) {
  return {
    status: false,
    ...(message === invalidToken && { success: false }),
    message,
    data: [],
    ...options.more,
  }
}

import type { Outcome } from './answer'
import { ask } from './ask'
import type { SendOptions } from './send'
import type { AnswerOf, ApiPath, Arguments, Fields, Manner } from './types'

/** Declares a request whose answer only its caller needs. It never rejects: failures are part of the outcome. */
export const post =
  <Path extends ApiPath>(path: Path, manner: Manner = {}) =>
  (...[fields = {}, options = {}]: Arguments<Path, [options?: SendOptions]>) =>
    ask({ ...manner, path }, fields as Fields, options) as Promise<Outcome<AnswerOf<Path>>>

/** Like `post`, but sends a GET request. */
export const get = <Path extends ApiPath>(path: Path, manner: Omit<Manner, 'method'> = {}) =>
  post(path, { ...manner, method: 'GET' })

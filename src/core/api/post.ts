import type { Outcome } from './answer'
import { ask } from './ask'
import type { SendOptions } from './send'
import type { AnswerOf, ApiPath, Arguments, Fields, Manner, Reading } from './types'

/** Declares a request whose answer only its caller needs. It never rejects: failures are part of the outcome. */
export const post =
  <Path extends ApiPath, Read = AnswerOf<Path>>(path: Path, manner: Manner & Reading<AnswerOf<Path>, Read> = {}) =>
  (...[fields = {}, options = {}]: Arguments<Path, [options?: SendOptions]>) =>
    ask({ ...manner, path }, fields as Fields, options) as Promise<Outcome<Read>>

/** Like `post`, but sends a GET request. */
export const get = <Path extends ApiPath, Read = AnswerOf<Path>>(
  path: Path,
  manner: Omit<Manner, 'method'> & Reading<AnswerOf<Path>, Read> = {},
) => post(path, { ...manner, method: 'GET' })

import type { Outcome } from './answer'
import { ask } from './ask'
import type { OnceOptions, SendOptions } from './send'
import type { AnswerOf, ApiPath, Arguments, Fields, Manner, Reading } from './types'

/** Declares a request whose answer only its caller needs. It never rejects: failures are part of the outcome. */
export const post =
  <Path extends ApiPath, Read = AnswerOf<Path>, Once extends boolean = false>(
    path: Path,
    manner: Manner<Once> & Reading<AnswerOf<Path>, Read> = {},
  ) =>
  (...[fields = {}, options = {}]: Arguments<Path, OptionsOf<Once, Read>>) =>
    ask({ ...manner, path }, fields as Fields, options as Partial<OnceOptions>) as Promise<Outcome<Read>>

/** Whatever is done once has to name its sender. */
type OptionsOf<Once, Read> = [Once] extends [false] ? [options?: SendOptions] : [options: OnceOptions<Read>]

/** Like `post`, but sends a GET request. */
export const get = <Path extends ApiPath, Read = AnswerOf<Path>>(
  path: Path,
  manner: Omit<Manner<false>, 'method'> & Reading<AnswerOf<Path>, Read> = {},
) => post(path, { ...manner, method: 'GET' })

import type { ResponseEnvelope } from '../types'
import { toOutcome, unanswered, type Outcome } from './answer'
import { checkInternet, sayOffline } from './checkInternet'
import { RequestError, send, type SendOptions } from './client'
import { showFailure, showRefusal } from './requestProblems'
import type { AnswerOf, ApiPath, Arguments, Fields } from './types'

interface PostOptions {
  method?: SendOptions['method']
  /** Selects the messages that `showRefusal` and `showFailure` have for this request. */
  label?: string
  /** Shows no message when the server refuses. */
  quiet?: boolean
  /** Skips the online check and its message. For requests that the user didn't ask for. */
  ungated?: boolean
}

/**
 * Declares a request whose answer only its caller needs. It never rejects: failures are part of the outcome. An answer
 * without data counts as a refusal.
 */
export function post<Path extends ApiPath>(path: Path, { method, label, quiet, ungated }: PostOptions = {}) {
  return async (...[fields, phase]: Arguments<Path, [phase?: string]>): Promise<Outcome<AnswerOf<Path>>> => {
    if (!ungated && !(await checkInternet())) return unanswered('offline')
    try {
      const answer = (await send(path, { method, fields: fields as Fields, phase })) as ResponseEnvelope<AnswerOf<Path>>
      if (!quiet) showRefusal(answer, label)
      const outcome = toOutcome(answer)
      return outcome.data === null ? { ...outcome, ok: false } : outcome
    } catch (error) {
      if (!(error instanceof RequestError)) throw error
      // The phone can have a connection and still reach nothing.
      if (error.reason === 'network' && !ungated) sayOffline()
      else showFailure(error, label)
      return unanswered(error.reason)
    }
  }
}

/** Like `post`, but sends a GET request. */
export const get = <Path extends ApiPath>(path: Path, options: Omit<PostOptions, 'method'> = {}) =>
  post(path, { ...options, method: 'GET' })

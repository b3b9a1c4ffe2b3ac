import { showRefusal, toOutcome, unanswered, type Outcome } from './answer'
import { checkInternet } from './checkInternet'
import { RequestError, send, type SendOptions } from './client'
import type { Fields } from './fields'
import { showFailure } from './requestFailure'
import type { ResponseEnvelope } from './types'

interface PostOptions {
  method?: SendOptions['method']
  /** Names the call where its refusals are handled in a way of their own. */
  label?: string
  /** Says nothing when the server refuses. */
  quiet?: boolean
  /** Sends without asking whether the phone is online: being offline then stays silent. */
  ungated?: boolean
}

/**
 * A request whose answer only its caller needs. It never rejects: the outcome tells a refusal from a request that
 * never left. A list or record that is missing counts as a refusal.
 */
export function post<Data>(url: string, { method, label, quiet, ungated }: PostOptions = {}) {
  return async (fields: Fields = {}, phase?: string): Promise<Outcome<Data>> => {
    if (!ungated && !(await checkInternet())) return unanswered(false)
    try {
      const answer = (await send(url, { method, fields, phase })) as ResponseEnvelope<Data>
      if (!quiet) showRefusal(answer, label)
      const outcome = toOutcome(answer)
      return outcome.data === null ? { ...outcome, ok: false } : outcome
    } catch (error) {
      if (!(error instanceof RequestError)) throw error
      showFailure(error, label)
      return unanswered(error.reason !== 'network')
    }
  }
}

/** The same for what is read without a body. */
export const get = <Data>(url: string, options: Omit<PostOptions, 'method'> = {}) =>
  post<Data>(url, { ...options, method: 'GET' })

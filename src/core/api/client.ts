import { APIConstants } from '../config'
import type { ResponseEnvelope, UserRecord } from '../types'
import { ApiPhaseGenerator } from './endpoints'
import { toFormData, toQuery } from './fields'
import type { Fields } from './types'

/** The server gave no usable answer. */
export class RequestError extends Error {
  constructor(
    readonly reason: 'timeout' | 'network' | 'cancelled' | 'status',
    message: string,
    readonly status?: number,
  ) {
    super(message)
  }
}

export interface SendOptions {
  method?: 'GET' | 'POST' | 'DELETE'
  fields?: Fields
  /** The API version of an older product. */
  phase?: string
  signal?: AbortSignal
}

export const client = {
  /** Prefix for URLs that are only a path. Empty in the browser; tests set the address of their server. */
  address: '',
  /** The user who is logged in. Replaced by the store when it is created. */
  currentUser: (): UserRecord | null => null,
}

/** Adds the user's access token, and their id unless the request names another user. */
function withSession(fields: Fields): Fields {
  const user = client.currentUser()
  return user ? { user_id: user.user_id, ...fields, access_token: user.access_token } : fields
}

const isEnvelope = (body: unknown): body is ResponseEnvelope => typeof body === 'object' && body !== null

/** Sends a request to the marketplace server. Throws a `RequestError` if no usable answer comes back. */
export async function send(
  url: string,
  { method = 'POST', fields = {}, phase, signal }: SendOptions = {},
): Promise<ResponseEnvelope> {
  const abort = new AbortController()
  const cancel = () => abort.abort('cancelled')
  const timer = setTimeout(() => abort.abort('timeout'), APIConstants.timeout)
  signal?.addEventListener('abort', cancel)

  try {
    const sent = withSession(fields)
    const address = client.address + ApiPhaseGenerator(phase, url)
    // The platform sets the content type, which has to contain the form's boundary.
    const response = await (method === 'POST'
      ? fetch(address, { method, body: await toFormData(sent), signal: abort.signal })
      : fetch(address + toQuery(sent), { method, signal: abort.signal }))
    if (!response.ok) {
      throw new RequestError('status', 'The server could not answer. Please try again.', response.status)
    }
    const body: unknown = await response.json()
    if (isEnvelope(body)) return body
    throw new RequestError('network', 'Network Error')
  } catch (error) {
    if (error instanceof RequestError) throw error
    if (abort.signal.reason === 'timeout') throw new RequestError('timeout', 'Internet may be slow.')
    throw new RequestError(abort.signal.aborted ? 'cancelled' : 'network', 'Network Error')
  } finally {
    clearTimeout(timer)
    signal?.removeEventListener('abort', cancel)
  }
}

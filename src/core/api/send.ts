import { network } from '@/platform/network'
import { transfer, type Transfer } from '@/platform/transfer'
import { APIConstants } from '../config'
import type { Form } from '../store/state'
import type { ResponseEnvelope, UserRecord } from '../types'
import type { Failure, Outcome } from './answer'
import { client } from './client'
import { ApiPhaseGenerator } from './endpoints'
import { toFormData, toQuery } from './fields'
import type { Fields } from './types'

/** What a single request may add to its declaration. */
export interface SendOptions extends Pick<Transfer, 'signal' | 'onProgress'> {
  /** The API version of an older product. */
  phase?: string
}

/** What a request that is declared with `once` says besides. */
export interface OnceOptions<Data = unknown> extends SendOptions {
  /**
   * The form that sends it: `getState().window`. Where a screen sends several things, `form` names each by itself. Sent again
   * from there before the outcome is known, it is done once.
   */
  from: Form
  /** Does what follows once it is done, also if its person hears of that only after they have left. Not every answer has data. */
  finish?: (saved: Data | null) => void
  /** Photos wait for that: a logout would lose them. */
  holdsPhotos?: boolean
  /** Sends the latest once more for whoever has gone home with that promise. What nobody wants unseen, as a purchase, has none. */
  again?: () => Promise<Outcome<Data>>
  /** The form has closed: nothing is told. */
  isLate?: boolean
}

interface Request extends SendOptions {
  path: string
  method?: Transfer['method']
  fields?: Fields
  /** In whose name it is sent. */
  user: UserRecord | null
}

/** Whether `user_id` names somebody else than the sender. The client adds the sender's own. */
export const isAboutAnother = ({ user_id }: Fields) => !!user_id

/**
 * Says who asks. That comes first: the server takes a file only from somebody it already knows. Beside somebody else's id, an
 * existing server may take an access token for theirs, and end the sender's login. There it goes by a name that only the
 * local back-end reads.
 */
const signed = (fields: Fields, user: UserRecord | null): Fields =>
  isAboutAnother(fields)
    ? { sender_token: user?.access_token, ...fields }
    : { user_id: user?.user_id, access_token: user?.access_token, ...fields }

/**
 * An existing server may have ids, codes and flags as numbers: here they are texts everywhere. A zero stays where it says that
 * there is nothing to show: an id of zero names nothing, and a store page leaves out its count of no events.
 */
function numbersToText(sent: object) {
  const record = sent as Record<string, unknown>
  for (const name in record) {
    const value = record[name]
    if (typeof value === 'number' && (value || !/(^|_)(id|count)$/.test(name))) record[name] = String(value)
    else if (typeof value === 'object' && value !== null) numbersToText(value)
  }
}

/** Sends one request and gives the server's answer, or why there is none. It tells nobody: `ask` does. */
export async function send(request: Request): Promise<ResponseEnvelope | Failure> {
  const { path, method = 'POST', fields = {}, user, phase, signal, onProgress } = request
  if (!(await network.isOnline())) return 'offline'

  const isRead = method === 'GET'
  // Addresses end up in logs, so nobody's access token is added to them.
  const address = client.address + ApiPhaseGenerator(phase, path) + (isRead ? toQuery(fields) : '')
  const body = isRead ? undefined : await toFormData(signed(fields, user)).catch(() => null)
  if (body === null) return 'file'

  const reply = await transfer({ method, address, body, timeout: APIConstants.timeout, signal, onProgress })
  if ('failure' in reply) return reply.failure
  if (typeof reply.json !== 'object' || reply.json === null) return 'status'
  Object.values(reply.json).forEach(numbersToText)
  const answer = reply.json as ResponseEnvelope
  return { ...answer, message: typeof answer.message === 'string' ? answer.message : '' }
}

import { goToLogin } from '../session/session'
import { isInvalidToken, isOk, toOutcome, unanswered, type Outcome } from './answer'
import { client } from './client'
import { closeWaitingOverlays, reportFailure, reportRefusal } from './requestProblems'
import { send, type SendOptions } from './send'
import type { Fields, Manner } from './types'

export interface Declaration extends Manner {
  path: string
}

/** The guest's session that began when the server last turned a token down. */
let sinceExpiry: number | undefined

/** Ends the current session because the server no longer knows it. */
export function expireSession() {
  if (!client.currentUser()) return
  client.endSession()
  sinceExpiry = client.session
}

/** The server's answer, as far as it still concerns whoever uses the app now. */
async function answerFor(declaration: Declaration, fields: Fields, options: SendOptions) {
  const { path, method, background, logsIn, emptyUserForGuests } = declaration
  const { session } = client
  const user = logsIn || method === 'GET' ? null : client.currentUser()
  const nobody = !user && emptyUserForGuests && { user_id: '', access_token: '' }
  const answer = await send({ ...options, path, method, fields: { ...nobody, ...fields }, user })

  if (logsIn || !isInvalidToken(answer)) {
    // What a guest was told is nobody's own, so it stays good after a login.
    return client.session !== session && (user || logsIn) ? 'overtaken' : answer
  }

  if (client.session === session) expireSession()
  // Another request may have noticed the same expiry first. Any other change is not this answer's business.
  else if (client.session !== sinceExpiry) return 'overtaken'
  if (!background) {
    closeWaitingOverlays()
    goToLogin()
  }
  // It is not repeated as a guest, since it may be a write. Screens load again by themselves when the user changes.
  return 'expired'
}

/**
 * The one way to the marketplace server, under both `post` and `apiCall`. It never rejects, minds the session, and tells
 * the user what went wrong as far as the declaration wants that.
 */
export async function ask(declaration: Declaration, fields: Fields, options: SendOptions): Promise<Outcome<unknown>> {
  const answer = await answerFor(declaration, fields, options)
  if (typeof answer === 'string') return unanswered(answer, reportFailure(answer, declaration))
  return toOutcome(isOk(answer) ? answer : { ...answer, message: reportRefusal(answer.message, declaration) })
}

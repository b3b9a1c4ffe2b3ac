import { goToLogin } from '../session/session'
import { askToConfirm } from '../signals/askToConfirm'
import { ListenerNames } from '../signals/channels'
import { emit } from '../signals/eventBus'
import { withoutLoader } from '../signals/underLoader'
import type { ResponseEnvelope } from '../types'
import { isInvalidToken, isOk, readOutcome, toOutcome, unanswered, type Failure, type Outcome } from './answer'
import { closeAttempts, openAttempt } from './attempts'
import { client } from './client'
import { closeWaitingOverlays, dropExplanation, reportFailure, reportRefusal } from './requestProblems'
import { send, type SendOptions } from './send'
import type { Fields, Manner, Reading } from './types'

export interface Declaration extends Manner, Reading<never, unknown> {
  path: string
}

declare module '../signals/channels' {
  interface Payloads {
    /** The data of the push that a tap would open. */
    [ListenerNames.PUSH.OPEN]: NonNullable<ResponseEnvelope['earlier']>
  }
}

/** The guest's session that began when the server last turned a token down. */
let sinceExpiry: number | undefined

/** Ends the current session because the server no longer knows it. */
export function expireSession() {
  if (!client.currentUser()) return
  client.pauseSession()
  sinceExpiry = client.session
}

/** The server's answer, as far as it still concerns whoever uses the app now. */
async function answerFor(declaration: Declaration, fields: Fields, options: SendOptions) {
  const { path, method, background, logsIn, isAnonymous, emptyUserForGuests } = declaration
  const { session } = client
  const user = logsIn || isAnonymous || method === 'GET' ? null : client.currentUser()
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

/** The attempts by which the records of a list or page were made. */
const attemptsIn = ({ data }: ResponseEnvelope) =>
  [data].flat().flatMap((row) => (row as { attempt_id?: string } | null)?.attempt_id || [])

/** Tells what an earlier request has done whose answer was lost, and asks whether this one is wanted as well. */
async function isWantedAsWell({ message, earlier }: ResponseEnvelope) {
  // Nothing is paid twice.
  if (!earlier?.type) return true
  closeWaitingOverlays()
  const { session } = client
  const text = `${message} Do you want this one as well?`
  const isWanted = await withoutLoader(() => askToConfirm('Once more?', text, ['Yes, both', 'Open it']))
  if (client.session !== session) return false
  if (!isWanted) emit(ListenerNames.PUSH.OPEN, earlier)
  return isWanted
}

/**
 * The one way to the marketplace server, under `post`. It never rejects, minds the session, and tells the user what went
 * wrong as far as the declaration wants that.
 */
export async function ask(declaration: Declaration, fields: Fields, options: SendOptions): Promise<Outcome<unknown>> {
  const { once, repeats, path, uncertain, read } = declaration
  if (uncertain) dropExplanation()
  const own = fields.attempt_id as string | undefined
  const attempt = once && client.currentUser() ? await openAttempt(path, own) : undefined
  const attempt_id = attempt?.attempt_id
  const answerOnce = () => answerFor(declaration, { ...fields, ...attempt }, options)
  const first = await answerOnce()
  const answer = first === 'network' && repeats ? await answerOnce() : first
  const fail = (failure: Failure) =>
    unanswered(
      failure,
      reportFailure(failure, declaration, () => attempt_id && options.onLeft?.(attempt_id)),
    )
  if (typeof answer === 'string') return fail(answer)

  if (answer.earlier) {
    if (answer.earlier.attempt_id === own) return { ...toOutcome(answer), isAdded: true }
    await closeAttempts([answer.earlier.attempt_id])
    if (await isWantedAsWell(answer)) return ask(declaration, fields, options)
    return toOutcome({ ...answer, data: null, message: '' })
  }

  const outcome = read ? readOutcome(toOutcome(answer) as Outcome<never>, read) : toOutcome(answer)
  if (outcome.failure) return fail(outcome.failure)

  // What somebody sees in a list is no longer in doubt, so the same again is a new wish.
  const seen = declaration.background ? [] : attemptsIn(answer)
  const settled = attempt_id ? [attempt_id] : seen
  if (isOk(answer) && settled.length) await closeAttempts(settled)
  return outcome.ok ? outcome : { ...outcome, message: reportRefusal(answer.message, declaration) }
}

import { network } from '@/platform/network'
import { goToLogin } from '../session/session'
import { askToConfirm } from '../signals/askToConfirm'
import { ListenerNames } from '../signals/channels'
import { emit } from '../signals/eventBus'
import { signalOfReading, withoutLoader } from '../signals/underLoader'
import type { ResponseEnvelope } from '../types'
import { isInDoubt, isInvalidToken, readOutcome, toOutcome, unanswered, type Failure, type Outcome } from './answer'
import { closeAttempts, openAttempt, tellAttempts } from './attempts'
import { client } from './client'
import { closeWaitingOverlays, dropExplanation, isWrite, reportFailure, reportRefusal } from './requestProblems'
import { isAboutAnother, send, type OnceOptions, type SendOptions } from './send'
import type { Fields, Manner, Reading } from './types'

export interface Declaration extends Manner, Reading<never, unknown> {
  path: string
}

/** An answer that a form may still wait for when its person leaves it. */
export interface LostAnswer extends Partial<OnceOptions> {
  attempt_id: string
  /** Asks what became of what was sent, of which `only_asks` names the last. */
  look: (only_asks: string) => Promise<Outcome<unknown>>
}

declare module '../signals/channels' {
  interface Payloads {
    [ListenerNames.ANSWER.LOST]: LostAnswer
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
  const tellsNobody = logsIn || isAnonymous || method === 'GET'
  const user = tellsNobody ? null : client.currentUser()
  const nobody = !user && emptyUserForGuests && { user_id: '', access_token: '' }
  const answer = await send({ ...options, path, method, fields: { ...nobody, ...fields }, user })

  // Where no token is ever sent, or it was beside somebody else's id, "Invalid token" says nothing of the user's login.
  if (tellsNobody || isAboutAnother(fields) || !isInvalidToken(answer)) {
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

/** Tells what an earlier request has paid for whose answer was lost, and asks whether this one is wanted as well. */
async function isWantedAsWell(message = '', earlier: NonNullable<ResponseEnvelope['earlier']>) {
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
export async function ask(
  declared: Declaration,
  fields: Fields,
  options: Partial<OnceOptions>,
): Promise<Outcome<unknown>> {
  const { from: { form, begunIn } = {}, finish, isLate } = options
  const declaration = isLate ? { ...declared, background: true } : declared
  const sending = { signal: signalOfReading(), ...options }
  const { once, repeats, logsOut, background, path, uncertain, read } = declaration
  if (uncertain && !background) dropExplanation()
  const attempt = once && client.currentUser() ? await openAttempt(path, form, fields) : undefined
  const sent = { ...fields, ...attempt, ...(once && { begun_in: begunIn }) }
  let answer = await answerFor(declaration, sent, sending)
  const isAskedAgain = repeats ? client.remembersAttempts() : network.isLostWhileAway && !isWrite(declaration)
  if (answer === 'network' && isAskedAgain) {
    answer = await answerFor(declaration, sent, sending)
    if (answer === 'expired' && logsOut) return toOutcome({ success: true, data: null })
  }
  const fail = (failure: Failure) => {
    const outcome = unanswered(failure, reportFailure(failure, declaration, form))
    if (attempt && !isLate && isInDoubt(outcome) && client.remembersAttempts() !== false) {
      const { attempt_id } = attempt
      // This ends no attempt: whoever has left may miss what they are told, and is still asked before they pay for more.
      const look = (only_asks: string) => ask({ path, read, background: true }, { attempt_id, only_asks }, { finish })
      emit(ListenerNames.ANSWER.LOST, { ...options, attempt_id, look })
    }
    return outcome
  }
  if (typeof answer === 'string') return fail(answer)

  const { earlier } = answer
  if (earlier) {
    const isOwn = earlier.attempt_id === attempt?.attempt_id
    await (isOwn ? closeAttempts : tellAttempts)([earlier.attempt_id])
    if (await isWantedAsWell(answer.message, earlier)) return ask(declared, fields, options)
    return toOutcome({ ...answer, data: null, message: '' })
  }

  const outcome = read ? readOutcome(toOutcome(answer) as Outcome<never>, read) : toOutcome(answer)
  if (outcome.failure) return fail(outcome.failure)

  if (attempt && outcome.ok) await closeAttempts([attempt.attempt_id])
  if (outcome.ok) finish?.(outcome.data)
  if (!once && !background && attemptsIn(answer).length) await tellAttempts(attemptsIn(answer))
  return outcome.ok ? outcome : { ...outcome, message: reportRefusal(answer, declaration) }
}

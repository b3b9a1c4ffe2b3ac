import { goHome } from '../session/session'
import { ListenerNames } from '../signals/channels'
import { emit } from '../signals/eventBus'
import { alert, toast } from '../signals/overlays'
import { foundNothing, nothingFound, type Failure } from './answer'
import { offlineToast } from './checkInternet'
import { client } from './client'
import type { ResponseEnvelope } from '../types'
import type { Manner } from './types'

const meansNothingToPeople = /^(|invalid token|network error)$/i

/** Stands for the server's reason where it gives none. */
export const noReason = 'Some error occurred.'

/** Whatever changes something says so, if only by `repeats: false`. */
export const isWrite = ({ once, uncertain, repeats }: Manner) => !!once || !!uncertain || repeats !== undefined

/** Tells the user why the server refused, if the request's manner wants that. Returns the message for its outcome. */
export function reportRefusal(answer: ResponseEnvelope, manner: Manner): string {
  if (manner.mayBeNone) return nothingFound
  const { status, success, data, message: words = '' } = answer
  const { quiet, background, defaultMessage } = manner
  // A server that has found nothing may say nothing at all. What was to be done isn't done, though.
  const isEmpty = (status ?? success) === false && !words && !data && !isWrite(manner)
  const message = meansNothingToPeople.test(words) ? (defaultMessage ?? (isEmpty ? nothingFound : noReason)) : words
  if (!quiet && !background && !foundNothing({ message })) toast(message)
  return message
}

/** Closes the overlay that may be waiting for a request that has failed. */
export const closeWaitingOverlays = () => emit(ListenerNames.DROPOFF_SELECTOR.CLOSE)

/** Null where the user knows already. */
const failureToasts = {
  offline: offlineToast,
  // The phone can have a connection and still reach nothing.
  network: offlineToast,
  file: { text: 'A file could not be read. Please choose it again.' },
  timeout: { text: 'Internet may be slow.' },
  status: { text: 'The server could not answer. Please try again.' },
  cancelled: null,
  expired: null,
  overtaken: null,
} satisfies Record<Failure, unknown>

/** For a write that a server without a memory does twice when it is sent again. */
const unsure = { text: 'No answer came. It may have worked all the same.' }

let explanation: ReturnType<typeof setTimeout> | undefined

/** For whoever sends such a write again before the dialog has come, which would call the new one lost. */
export const dropExplanation = () => clearTimeout(explanation)

/** A short toast, and after it the dialog, if the write has texts for one. */
function tellUncertain(words: string, write: NonNullable<Manner['uncertain']>, form?: string) {
  const duration = 1500
  toast(words, { duration })
  if (write === true) return

  const { session } = client
  const isSafe = client.remembersAttempts()
  const mayStay = write.mayStay && isSafe
  const text =
    `Some issue occurred while ${write.doing}. \n` +
    `You will be notified if ${write.later}, after network is available. \n\n` +
    (mayStay ? 'Press OK to go to home.' : 'Now you will be redirected to home.')
  const leave = { text: 'OK', onClick: () => goHome(form) }
  const buttons = mayStay ? [leave, { text: 'Stay', isWayOut: true }] : [{ ...leave, isWayOut: true }]
  const explain = () => {
    if (client.session === session) alert('Network Issue', text, buttons)
  }
  // Until the dialog comes, a tap sends it again.
  explanation = setTimeout(explain, isSafe ? duration : 0)
}

/** Tells the user that no answer came, if the request's manner wants that. Returns the message for its outcome. */
export function reportFailure(failure: Failure, manner: Manner, form?: string): string {
  const { background, once, uncertain, defaultMessage } = manner
  // Where nothing is remembered, another try after a time-out may also do it twice.
  const isLost = failure === 'network' || failure === 'status' || (failure === 'timeout' && !client.remembersAttempts())
  const isExplained = typeof uncertain === 'object'
  const shown = isLost && once && !isExplained && !client.remembersAttempts() ? unsure : failureToasts[failure]
  if (!shown) return ''
  if (!background) {
    if (failure !== 'offline') closeWaitingOverlays()
    if (uncertain && isLost && shown !== unsure)
      tellUncertain(failure === 'network' ? 'Network Error' : shown.text, uncertain, form)
    else toast(shown)
  }
  return defaultMessage ?? shown.text
}

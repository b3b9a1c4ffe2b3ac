import { foundNothing, isInDoubt, type Outcome } from '@/core/api/answer'
import { isOpenFrom } from '@/core/api/attempts'
import { client } from '@/core/api/client'
import type { OnceOptions } from '@/core/api/send'
import { whenConnected } from '@/core/api/whenConnected'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { toast } from '@/core/signals/overlays'
import { isOpen, whenClosed } from '@/navigation/whenClosed'
import { askBeforeClosing } from '@/platform/askBeforeClosing'

type Later = NonNullable<OnceOptions['later']>

interface Left<Saved> {
  /** What the person hears if it is there. */
  words: string
  /** Sends the same once more, in this way. Whatever nobody wants without having seen it done is only asked about. */
  again: (later: Later) => Promise<Outcome<Saved>>
  /** Does what follows a save. */
  finish?: (saved: Saved) => void
}

/** Sends once more what a form has sent last. Gives whether there was an answer. */
const left = new Map<string | undefined, (later: Later) => Promise<boolean>>()

/**
 * For an answer to a form that may have got lost: whoever leaves the form without having learnt the outcome hears of it,
 * whatever way they leave. What they discard by then isn't sent any more, but what has arrived is finished.
 */
export function settleLater<Saved>(
  form: string | undefined,
  outcome: Outcome<unknown>,
  { words, again, finish }: Left<Saved>,
) {
  if (!isInDoubt(outcome)) return
  const isWaiting = left.has(form)
  left.set(form, async (later) => {
    const { ok, failure, data, message } = await again(later)
    if (ok && data) finish?.(data)
    if (ok) toast(words, { type: 'success' })
    else if (!failure && !foundNothing({ message })) toast(message, { type: 'danger' })
    return !failure
  })
  if (isWaiting) return
  const isForm = ({ key }: { key: string }) => key === form
  if (!isOpen(isForm)) return settle(form, 'sent')

  let later: Later = 'asked'
  // They have agreed to hear of it at home.
  const stopListening = listen(ListenerNames.SESSION.GO_HOME, (closed) => {
    if (closed === form) later = 'sent'
  })
  whenClosed(isForm, () => {
    stopListening()
    settle(form, later)
  })
}

/**
 * Asks until there is an answer, for as long as the app belongs to the same person. A browser asks before it closes the page
 * meanwhile: photos that wait for it would be lost.
 */
function settle(form: string | undefined, later: Later) {
  const person = client.owner()?.user_id
  const stopGuarding = askBeforeClosing()
  let stopWaiting = () => {}
  const end = () => {
    left.delete(form)
    stopWaiting()
    stopListening()
    stopGuarding()
  }
  const wait = (retries = 0) => {
    stopWaiting()
    stopWaiting = whenConnected(() => void look(retries), retries)
  }
  const look = async (retries: number) => {
    const isOver = !(await isOpenFrom(form)) || (await left.get(form)?.(later))
    if (isOver) end()
    else if (left.has(form)) wait(retries + 1)
  }
  // While their login is missing, nothing is asked.
  const follow = () => {
    if (!person || client.owner()?.user_id !== person) end()
    else if (client.currentUser()) wait()
    else stopWaiting()
  }
  const stopListening = listen(ListenerNames.SESSION.CHANGED, follow)
  follow()
}

import { foundNothing, isInDoubt, type Outcome } from '@/core/api/answer'
import { isOpenFrom } from '@/core/api/attempts'
import { client } from '@/core/api/client'
import { whenConnected } from '@/core/api/whenConnected'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { toast } from '@/core/signals/overlays'
import { isOpen, whenClosed } from '@/navigation/whenClosed'
import { askBeforeClosing } from '@/platform/askBeforeClosing'

interface Left<Saved> {
  /** What the person hears if it is there. */
  words: string
  /** Sends the same with `later`. */
  again: () => Promise<Outcome<Saved>>
  /** Does what follows a save. */
  finish?: (saved: Saved) => void
}

/** Sends once more what a form has sent last. Gives whether there was an answer. */
const left = new Map<string | undefined, () => Promise<boolean>>()

/**
 * For an answer to a form that may have got lost: whoever leaves the form without having learnt the outcome hears of it,
 * whatever way they leave.
 */
export function settleLater<Saved>(
  form: string | undefined,
  outcome: Outcome<unknown>,
  { words, again, finish }: Left<Saved>,
) {
  if (!isInDoubt(outcome)) return
  const isWaiting = left.has(form)
  left.set(form, async () => {
    const { ok, failure, data, message } = await again()
    if (ok && data) finish?.(data)
    if (ok) toast(words, { type: 'success' })
    else if (!failure && !foundNothing({ message })) toast(message, { type: 'danger' })
    return !failure
  })
  if (isWaiting) return
  const isForm = ({ key }: { key: string }) => key === form
  if (isOpen(isForm)) whenClosed(isForm, () => settle(form))
  else settle(form)
}

/** Asks until there is an answer. A browser asks before it closes the page meanwhile: photos that wait for it would be lost. */
function settle(form: string | undefined) {
  const stopGuarding = askBeforeClosing()
  const wait = (retries: number) => void whenConnected(() => void look(retries), retries)
  const look = async (retries: number) => {
    if (client.owner() && !client.currentUser()) {
      // Their login is missing.
      const stop = listen(ListenerNames.SESSION.CHANGED, () => {
        stop()
        wait(0)
      })
    } else if ((await isOpenFrom(form)) && !(await left.get(form)?.())) wait(retries + 1)
    else {
      left.delete(form)
      stopGuarding()
    }
  }
  wait(0)
}

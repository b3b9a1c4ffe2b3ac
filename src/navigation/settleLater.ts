import { foundNothing } from '@/core/api/answer'
import type { LostAnswer } from '@/core/api/ask'
import { lastAsked } from '@/core/api/attempts'
import { client } from '@/core/api/client'
import { untilAnswered } from '@/core/api/whenConnected'
import { ListenerNames } from '@/core/signals/channels'
import { listen } from '@/core/signals/eventBus'
import { toast } from '@/core/signals/overlays'
import { askBeforeClosing } from '@/platform/askBeforeClosing'
import { isOpen, whenClosed } from './whenClosed'

/** What each form has sent last, as long as it may have to be settled. */
const lost = new Map<string | undefined, LostAnswer>()

/**
 * Whoever leaves a form without having learnt the outcome hears of it, whatever way they leave. What they discard by then
 * isn't sent any more, but what has arrived is finished.
 */
export function settleLater(answer: LostAnswer) {
  const from = answer.from?.form
  const isWaiting = lost.has(from)
  lost.set(from, answer)
  if (isWaiting) return
  const isForm = ({ key }: { key: string }) => key === from
  if (!isOpen(isForm)) return settle(from, true)

  let hasAgreed = false
  const stopListening = listen(ListenerNames.SESSION.GO_HOME, (closed) => {
    if (closed === from) hasAgreed = true
  })
  whenClosed(isForm, () => {
    stopListening()
    settle(from, hasAgreed)
  })
}

/**
 * Asks until there is an answer, for as long as the app belongs to the same person. A browser asks before it closes the page
 * meanwhile: photos that wait for it would be lost.
 */
function settle(from: string | undefined, hasAgreed: boolean) {
  const person = client.owner()?.user_id
  const stopGuarding = askBeforeClosing()
  let stopAsking = () => {}
  const end = () => {
    lost.delete(from)
    stopAsking()
    stopListening()
    stopGuarding()
  }
  const ask = async () => {
    const sent = lost.get(from)
    const asked = sent && (await lastAsked(sent.attempt_id))
    const isRemembered = client.remembersAttempts()
    if (!asked || isRemembered === false) return (end(), true)
    // The settings, which tell, are still on their way.
    if (!isRemembered) return false
    const { ok, failure, message } = await (hasAgreed && sent.again ? sent.again() : sent.look(asked))
    // Another answer may have got lost there by now.
    if (failure || lost.get(from) !== sent) return false
    end()
    if (ok) toast(message, { type: 'success' })
    else if (!foundNothing({ message })) toast(message, { type: 'danger' })
    return true
  }
  const follow = () => {
    stopAsking()
    if (!person || client.owner()?.user_id !== person) end()
    // Nothing is asked while their login is missing.
    else if (client.currentUser()) stopAsking = untilAnswered(ask)
  }
  const stopListening = listen(ListenerNames.SESSION.CHANGED, follow)
  follow()
}

/** Whether photos wait for a lost answer, which a logout would lose. */
export const holdsPhotos = () => [...lost.values()].some((sent) => sent.holdsPhotos)

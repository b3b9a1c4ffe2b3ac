import type { Outcome } from './answer'
import { askBeforeClosing } from '@/platform/askBeforeClosing'
import { client } from './client'
import { whenConnected } from './whenConnected'

/**
 * Asks once the server can be reached, until there is an answer, for as long as the same person uses the app. A browser asks
 * before it closes the page meanwhile: what waits for the answer, such as a listing's photos, would be lost.
 */
export function askLater<Data>(ask: () => Promise<Outcome<Data>>, take: (outcome: Outcome<Data>) => unknown) {
  const { session } = client
  const stopGuarding = askBeforeClosing()
  const wait = (retries: number) =>
    whenConnected(async () => {
      if (client.session !== session) return stopGuarding()
      const outcome = await ask()
      if (outcome.failure) return wait(retries + 1)
      stopGuarding()
      take(outcome)
    }, retries)
  wait(0)
}

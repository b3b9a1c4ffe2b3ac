import type { Outcome } from './answer'
import { client } from './client'
import { whenConnected } from './whenConnected'

/** Asks once the server can be reached, until there is an answer, for as long as the same person uses the app. */
export function askLater<Data>(ask: () => Promise<Outcome<Data>>, take: (outcome: Outcome<Data>) => unknown) {
  const { session } = client
  const wait = (retries: number) =>
    whenConnected(async () => {
      if (client.session !== session) return
      const outcome = await ask()
      if (outcome.failure) wait(retries + 1)
      else take(outcome)
    }, retries)
  wait(0)
}

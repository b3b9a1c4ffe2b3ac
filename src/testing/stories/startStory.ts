import { onTestFinished, vi } from 'vitest'
import { fetchSettings } from '@/core/session/settingsSlice'
import { refuse } from '../../../server/api/answers'
import { people, type Neighbour } from '../../../server/features/accounts/demoPeople'
import { demoCard } from '../../../server/features/payments/demoCards'
import { startApp } from '../startApp'

export type Story = Awaited<ReturnType<typeof startStory>>

type Form = Record<string, string | number | string[] | File | null | undefined>

/** Numbers from 0 to 1 that are the same for the same seed (mulberry32). */
function randomFrom(seed: number) {
  let state = seed
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
}

/** Who somebody is in the demo neighbourhood. */
export const neighbourOf = (user_id: string | null) =>
  (Object.keys(people) as Neighbour[]).find((name) => people[name].user_id === user_id)!

/** The demo neighbourhood on some day, and what its people need to act by chance. */
export async function startStory(seed: number) {
  const app = await startApp()
  await app.dispatch(fetchSettings())
  const { backend } = app
  const random = randomFrom(seed)
  const log: string[] = []
  // The server tells of what it can't answer.
  const crashes: string[] = []
  const spy = vi.spyOn(console, 'error').mockImplementation((...words) => void crashes.push(words.join(' ')))
  onTestFinished(() => spy.mockRestore())
  let attempts = 0

  /** Any of these. Without one, there is nothing to do. */
  function one<Choice>(choices: readonly Choice[]): Choice {
    if (!choices.length) throw refuse('There is none.')
    return choices[Math.floor(random() * choices.length)]!
  }
  let now = Date.now()
  onTestFinished(() => void vi.useRealTimers())
  const moved = () => backend.db.get('SELECT total(amount) AS taken, total(refunded) AS returned FROM payment_charge')

  return {
    app,
    backend,
    db: backend.db,
    /** What has been asked for so far, and how it was answered. */
    log,
    crashes,
    one,
    /** Moves the clock on, which then stands still until the next time. */
    letPass: (time: number) => void vi.setSystemTime((now += time)),

    /** The fields that pay so much, with a new card. Some are declined. */
    pays: (pay_amount: string) => ({
      payment_card_type: 'new',
      strip_token: demoCard(backend.db, one(['4242424242424242', '5555555555554444', '4000000000009995'])),
      attempt_id: `attempt-${attempts++}`,
      pay_amount,
    }),

    /** Sends a request, and sometimes once more, as after a lost answer: that must move no money. */
    async ask<Path extends string>(name: Neighbour, path: Path, fields: Form) {
      const hasLeft = 'SELECT 1 FROM user WHERE user_id = ? AND deleted_at IS NOT NULL'
      if (backend.db.get(hasLeft, people[name].user_id)) throw refuse(`${name} has left.`)
      const given = Object.entries(fields).flatMap(([key, value]) => (value == null ? [] : [[key, value] as const]))
      // Files are taken only after the login.
      const form = { ...backend.signIn(name), ...Object.fromEntries(given) }
      const answer = await backend.post(path, form)
      log.push(`${name} ${path} ${JSON.stringify(fields).slice(0, 120)}: ${answer.status ? 'done' : answer.message}`)
      if (answer.status && random() < 0.3) {
        const before = JSON.stringify(moved())
        const { message } = await backend.post(path, form)
        log.push(`  and again: ${message}`)
        if (JSON.stringify(moved()) !== before) throw new Error('The same request has moved money twice.')
      }
      return answer
    },
  }
}

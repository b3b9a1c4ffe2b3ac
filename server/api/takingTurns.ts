import { refuse } from './answers'

/** A queue for costly work: only so much of it runs at once, and when too many wait, the next one is refused. */
export function takingTurns(most: { atOnce: number; waiting: number }) {
  const waiting: (() => void)[] = []
  let running = 0

  return async <Result>(work: () => Promise<Result>) => {
    if (running < most.atOnce) running++
    else if (waiting.length < most.waiting) await new Promise<void>((start) => waiting.push(start))
    else throw refuse('The server is busy. Please try again in a moment.')
    try {
      return await work()
    } finally {
      // The turn is handed on, so that no newcomer gets in between.
      const next = waiting.shift()
      if (next) next()
      else running--
    }
  }
}

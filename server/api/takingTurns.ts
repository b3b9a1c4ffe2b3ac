import { refuse } from './answers'

/**
 * A queue for costly work, of which only so much runs at once. The senders take turns, so that one who sends much keeps
 * nobody else waiting. Each has only so many places.
 */
export function takingTurns(most: { atOnce: number; places: number }) {
  /** What waits, by its sender. The first is next. */
  const queues = new Map<string, (() => void)[]>()
  let running = 0

  const wait = (sender: string) =>
    new Promise<void>((start) => {
      const queue = queues.get(sender) ?? []
      if (queue.length >= most.places) throw refuse('The server is busy. Please try again in a moment.')
      queues.set(sender, [...queue, start])
    })

  /** The turn is handed on, so that no newcomer gets in between. */
  function handOn() {
    const [next] = queues
    if (!next) return void running--
    const [sender, [start, ...queue]] = next
    queues.delete(sender)
    if (queue.length) queues.set(sender, queue)
    start?.()
  }

  return async <Result>(sender: string, work: () => Promise<Result>) => {
    if (running < most.atOnce) running++
    else await wait(sender)
    try {
      return await work()
    } finally {
      handOn()
    }
  }
}

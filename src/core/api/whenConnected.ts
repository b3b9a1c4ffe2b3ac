import { network } from '@/platform/network'
import { settingsApi } from './endpoints'
import { get } from './post'

/** The pauses between two looks at the server, in milliseconds. The last one repeats. */
const pauses = [1000, 2000, 4000, 8000, 15_000]

/** What still fails after so many retries, although the server answers, wasn't lost with the connection. */
const retriesOnSuspicion = 2

const lookAtServer = get(settingsApi.SETTINGS, { background: true })

const waiting = new Set<{ retry: () => void; retries: number }>()
let isDown = false
let looks = 0
let timer: ReturnType<typeof setTimeout> | undefined
let stopListening: (() => void) | undefined

/** Those whom a server that answers would send on their way. */
const due = () => [...waiting].filter(({ retries }) => isDown || retries < retriesOnSuspicion)

async function look() {
  const isUp = (await network.isOnline()) && !(await lookAtServer()).failure
  const ready = isUp ? due() : []
  isDown = !isUp && waiting.size > 0
  looks = isDown ? looks + 1 : 0
  clearTimeout(timer)
  timer = undefined
  for (const waiter of ready) if (waiting.delete(waiter)) waiter.retry()
  watch()
}

function watch() {
  if (waiting.size) {
    if (due().length) timer ??= setTimeout(look, pauses[looks] ?? pauses.at(-1))
    stopListening ??= network.onOnline(() => {
      isDown = true
      looks = 0
      void look()
    })
  } else {
    clearTimeout(timer)
    stopListening?.()
    timer = stopListening = undefined
    isDown = false
    looks = 0
  }
}

/**
 * Calls `retry` once, when the server can be reached. A phone can be online and still reach nothing, so one quiet request
 * finds that out for all who wait. `retries` is how often this has been tried in vain. Returns a function that cancels.
 */
export function whenConnected(retry: () => void, retries = 0): () => void {
  const waiter = { retry, retries }
  waiting.add(waiter)
  watch()
  return () => {
    waiting.delete(waiter)
    watch()
  }
}

/**
 * For what has no "Retry": asks whenever the server can be reached, with pauses that grow, until there is an answer. `ask`
 * gives whether there was one. Returns a function that cancels.
 */
export function untilAnswered(ask: () => Promise<boolean>): () => void {
  let isOver = false
  let cancel = () => {}
  const go = async (tries: number) => {
    if ((await ask()) || isOver) return
    const timer = setTimeout(() => wait(tries + 1), pauses[tries] ?? pauses.at(-1))
    cancel = () => clearTimeout(timer)
  }
  const wait = (tries: number) => void (cancel = whenConnected(() => void go(tries)))
  wait(0)
  return () => {
    isOver = true
    cancel()
  }
}

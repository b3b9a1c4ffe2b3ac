import { foundNothing, unreadable, type Failure, type Outcome } from '@/core/api/answer'
import { noReason } from '@/core/api/requestProblems'

export type LoadState = 'loading' | 'done' | 'failed' | 'offline'

/** `update` is the first load and each that the app starts by itself, `reload` the user's, `more` the next page. */
export type Reason = 'update' | 'reload' | 'more'

export interface Loaded<Data> {
  /** Stays "done" while more or newer data is loading. */
  state: LoadState
  /** Of the last request that succeeded. */
  data: Data | null
  /** Why the server refused the last request. Null if it didn't, or if no answer came. */
  refusal: string | null
  /** The last request may well succeed if it is only repeated. */
  isLost: boolean
  /** What the last request was for, and whether it is still under way. */
  reason: Reason
  isBusy: boolean
}

export type Ask<Data> = (reason: Reason, before: Data | null) => Promise<Outcome<Data>>

const losses = new Set<Failure | undefined>(['offline', 'network', 'timeout', 'status'])

/** Whether the request has failed and may succeed yet. A server that has given its reason would only give it again. */
export const mayRetry = ({ state, refusal }: Pick<Loaded<unknown>, 'state' | 'refusal'>) =>
  (state === 'failed' || state === 'offline') && (refusal === null || refusal === noReason)

export type Loader<Data> = ReturnType<typeof createLoader<Data>>

/** The requests for one thing, such as one list with one filter. Only the answer to the newest counts. */
export function createLoader<Data>() {
  let loaded: Loaded<Data> = {
    state: 'loading',
    data: null,
    refusal: null,
    isLost: false,
    reason: 'update',
    isBusy: false,
  }
  let newest = 0
  const listeners = new Set<() => void>()

  function set(changes: Partial<Loaded<Data>>) {
    loaded = { ...loaded, ...changes }
    for (const listener of listeners) listener()
  }

  return {
    get: () => loaded,
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    /** Counts as loaded without a request. */
    skip: () => set({ state: 'done' }),
    async load(reason: Reason, ask: Ask<Data>) {
      const request = ++newest
      set({ reason, isBusy: true, refusal: null, isLost: false, state: loaded.state === 'done' ? 'done' : 'loading' })
      const { ok, sent, failure, data, message } = await ask(reason, loaded.data).catch(unreadable)
      if (request !== newest) return
      if (ok || foundNothing({ message })) return set({ isBusy: false, state: 'done', data })
      const state = sent ? 'failed' : 'offline'
      set({ isBusy: false, state, refusal: failure ? null : message, isLost: losses.has(failure) })
    },
  }
}

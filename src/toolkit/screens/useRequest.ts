import { useEffect, useEffectEvent, useReducer, useState } from 'react'
import type { Outcome } from '@/core/api/answer'

function stateOf({ ok, sent }: Outcome<unknown>) {
  if (ok) return 'done'
  return sent ? 'failed' : 'offline'
}

/**
 * Sends the request that fills a screen: when the screen opens, when `key` changes, and on `reload`. With a key of null
 * there is nothing to load. During a reload, `state` stays as it was.
 */
export function useRequest(request: () => Promise<Outcome<unknown>>, key: string | null = '') {
  const [outcome, setOutcome] = useState<Outcome<unknown>>()
  const [round, reload] = useReducer((before: number) => before + 1, 0)

  const send = useEffectEvent(() => void request().then(setOutcome))
  useEffect(() => {
    if (key !== null) send()
  }, [key, round])

  const initialState = key === null ? 'done' : 'loading'
  return { state: outcome ? stateOf(outcome) : initialState, reload } as const
}

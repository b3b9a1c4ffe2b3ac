import type { Outcome } from '@/core/api/answer'
import { useLoader, type LoaderOptions, type Loading } from './useLoader'

export interface Request<Data> extends Loading {
  /** Null until it has arrived. A failed reload keeps it. */
  data: Data | null
}

/**
 * Sends the request that fills a screen, once that screen is shown. `key` names what is asked for: a new one starts from
 * nothing, and with null nothing is sent. The newest request wins, and one that was lost with the connection is repeated.
 */
export function useRequest<Data>(
  request: () => Promise<Outcome<Data>>,
  key: string | null = '',
  options?: LoaderOptions,
): Request<Data> {
  const { loading, data } = useLoader(() => request(), key, options)
  return { ...loading, data }
}

import type { ReactNode } from 'react'
import { StateNote } from '../ui/states/StateNote'
import type { Loading } from './useLoader'

interface Props {
  request: Loading
  /** Grey shapes of what is coming. */
  skeleton: ReactNode
  /** Shown when the request has succeeded. */
  children?: ReactNode
}

/** Stands where a request has brought nothing to show. */
export function Placeholder({ request: { state, refusal, retry }, skeleton, children }: Props) {
  if (state === 'loading') return skeleton
  if (state === 'done') return children
  return <StateNote kind={state} text={refusal || undefined} onRetry={retry} />
}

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
  // Whoever was refused is online, and so is the server.
  return <StateNote kind={state} {...(refusal && { text: refusal, icon: 'info-circle' })} onRetry={retry} />
}

import { useLayoutEffect, type ReactNode } from 'react'
import { offlineToast } from '@/core/api/checkInternet'
import { withdrawToast } from '../ui/overlays/ToastHost'
import { StateNote, type StateNoteProps } from '../ui/states/StateNote'
import { mayRetry } from './loader'
import type { Loading } from './useLoader'

interface Props extends Pick<StateNoteProps, 'picture' | 'icon'> {
  request: Loading
  /** Grey shapes of what is coming. */
  skeleton: ReactNode
  /** Shown when the request has succeeded. */
  children?: ReactNode
}

/** Stands where a request has brought nothing to show. `picture` or `icon` say what a refusal is about. */
export function Placeholder({ request, skeleton, children, picture = request.picture, icon }: Props) {
  const { state, refusal, retry } = request
  useLayoutEffect(() => {
    if (state === 'failed' || state === 'offline') withdrawToast(refusal ?? offlineToast.text)
  }, [state, refusal])

  if (state === 'loading') return skeleton
  if (state === 'done') return children
  const text = refusal === null ? undefined : (request.refusalText ?? refusal)
  if (mayRetry(request)) return <StateNote kind={state} text={text} onRetry={retry} />
  return <StateNote kind="refused" text={text} picture={picture} icon={icon} />
}

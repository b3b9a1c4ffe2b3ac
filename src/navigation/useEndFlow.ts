import { useFormName } from '@/core/store/hooks'
import { RootNavigation, type Target } from './RootNavigation'
import type { RouteName } from './routes'

export type EndFlow = ReturnType<typeof useEndFlow>

/** `RootNavigation.endFlow` for the form that this screen belongs to, wherever the person is by then. */
export function useEndFlow() {
  const form = useFormName()
  return <Name extends RouteName>(...next: Target<Name> | []) => RootNavigation.endFlow(form, ...next)
}

import { RootNavigation, type Target } from '@/navigation/RootNavigation'
import type { RouteName } from '@/navigation/routes'
import { useStartCreating } from './useStartCreating'

/**
 * What most buttons for something new do: `create('CreateEventPage')` opens its form, where `useStartCreating` lets it. It is an
 * empty one, above any other that is open.
 */
export function useCreate(...login: Parameters<typeof useStartCreating>) {
  const startCreating = useStartCreating(...login)
  return <Form extends RouteName>(...form: Target<Form>) => startCreating(() => RootNavigation.push<Form>(...form))
}

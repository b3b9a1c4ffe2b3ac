import { useStartCreating } from './useStartCreating'
import { useStartNew } from './useStartNew'

/** What most buttons for something new do: `create('event')` opens its empty form, where `useStartCreating` lets it. */
export function useCreate(...login: Parameters<typeof useStartCreating>) {
  const startCreating = useStartCreating(...login)
  const startNew = useStartNew()
  return (...what: Parameters<typeof startNew>) => startCreating(() => startNew(...what))
}

import { useAppSelector } from './hooks'
import { keyOf, type Changes } from './recordsSlice'

/** A `recordKind` that such a copy belongs to. */
export interface ChangingKind<Copy> {
  name: string
  idOf: (copy: Copy) => string
  withChanges: (copy: Copy, changes: Changes | undefined) => Copy
}

/**
 * A record with all that has been changed since it was loaded. `List` and `useDetail` do this for their records. Use it
 * for a record inside another one, such as the seller of a product.
 */
export function useChanged<Copy>(kind: ChangingKind<NoInfer<Copy>>, copy: Copy): Copy {
  const key = keyOf(kind.name, kind.idOf(copy))
  const changes = useAppSelector((state) => state.records.changes[key])
  return kind.withChanges(copy, changes)
}

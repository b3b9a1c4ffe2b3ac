import type { UnknownAction } from '@reduxjs/toolkit'
import type { Outcome } from '@/core/api/answer'
import { useAppDispatch } from '@/core/store/hooks'
import { useRequest } from '../screens/useRequest'

/** Loads the record that a form edits, and fills its draft. Show the form once there is `data`. With null, nothing loads. */
export function useEdited<Record>(
  id: string | null,
  ask: (id: string) => Promise<Outcome<Record>>,
  fill: (record: Record) => UnknownAction,
) {
  const dispatch = useAppDispatch()
  const load = async () => {
    const outcome = await ask(id ?? '')
    if (outcome.ok && outcome.data) dispatch(fill(outcome.data))
    return outcome
  }
  return useRequest(load, id, { loadsOnce: true })
}

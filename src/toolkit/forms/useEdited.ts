import type { UnknownAction } from '@reduxjs/toolkit'
import { useRef } from 'react'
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
  /** It loads again after a login that was missing, and must leave alone what had been typed. */
  const isFilled = useRef(false)
  return useRequest(async () => {
    const outcome = await ask(id ?? '')
    if (outcome.ok && outcome.data && !isFilled.current) {
      dispatch(fill(outcome.data))
      isFilled.current = true
    }
    return outcome
  }, id)
}

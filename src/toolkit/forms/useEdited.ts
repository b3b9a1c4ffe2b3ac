import type { UnknownAction } from '@reduxjs/toolkit'
import { useRef } from 'react'
import type { Outcome } from '@/core/api/answer'
import { client } from '@/core/api/client'
import { useAppDispatch } from '@/core/store/hooks'
import { useRequest } from '../screens/useRequest'

/** Loads the record that a form edits, and fills its draft. Show the form once there is `data`. With null, nothing loads. */
export function useEdited<Record>(
  id: string | null,
  ask: (id: string) => Promise<Outcome<Record>>,
  fill: (record: Record) => UnknownAction,
) {
  const dispatch = useAppDispatch()
  /** It loads again when a lost login has been repeated, and must leave alone what had been typed. */
  const filledBy = useRef<string>(undefined)
  return useRequest(async () => {
    const outcome = await ask(id ?? '')
    const person = client.currentUser()?.user_id
    if (outcome.ok && outcome.data && filledBy.current !== person) {
      dispatch(fill(outcome.data))
      filledBy.current = person
    }
    return outcome
  }, id)
}

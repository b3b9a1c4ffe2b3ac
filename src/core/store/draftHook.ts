import type { UnknownAction } from '@reduxjs/toolkit'
import { asStart } from './drafts'
import { useAppDispatch, useAppSelector } from './hooks'
import type { AppState } from './state'

/**
 * Makes the hook for a draft in the store. It returns the draft and the way to change it, as `useForm` takes them, and the way
 * to `fill` in what no person has entered, and so nobody is asked about.
 */
export const draftHook = <Draft extends object>(
  draftOf: (state: AppState) => Draft,
  change: (changes: Partial<Draft>) => UnknownAction,
) =>
  function useDraft() {
    const dispatch = useAppDispatch()
    const draft = useAppSelector(draftOf)
    return {
      draft,
      onChange: (changes: Partial<Draft>) => void dispatch(change(changes)),
      fill: (changes: Partial<Draft>) => void dispatch(asStart(change(changes))),
    }
  }

import { useRoute } from '@react-navigation/native'
import { hasChanged } from '@/core/store/drafts'
import { useAppSelector } from '@/core/store/hooks'
import { useDiscardGuard, type Question } from '@/toolkit/back/useDiscardGuard'
import { draftIdOf } from './flows'

/** Whether the person has changed the draft of the flow that begins with this screen. False on its later steps. */
export function useDraftChanged() {
  const id = draftIdOf(useRoute())
  return useAppSelector((state) => hasChanged(state, id))
}

/**
 * `useDiscardGuard` for a draft in the store: asks before the flow's first screen is left, if the person has changed anything.
 * On later steps it does nothing, since Back keeps the draft there.
 */
export const useDraftGuard = (question?: Question) => useDiscardGuard(useDraftChanged(), question)

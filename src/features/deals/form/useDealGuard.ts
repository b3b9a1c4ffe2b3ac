import { useDiscardGuard } from '@/toolkit/back/useDiscardGuard'

/** Asks before Back gives up what was typed on a page of the deal form. */
export const useDealGuard = (isChanged: boolean) =>
  useDiscardGuard(isChanged, { title: 'Discard Changes', text: 'You will lose all your progress.' })

import { useEffect } from 'react'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { useRequest } from '@/toolkit/screens/useRequest'
import { loadSavedCard } from './cards/loadSavedCard'
import { remembersCard } from './cards/remembersCard'
import type { Card, PaymentMeans } from './types'

export interface SavedCard {
  card: Card | null
  /** It is on its way, as far as the user's record tells. */
  isExpected: boolean
}

/** The card that a payment screen offers. Call it in the screen itself, so that the card form doesn't make it ask again. */
export function useSavedCard(isWanted = true): SavedCard {
  const dispatch = useAppDispatch()
  const user = useUser()
  const { data, state } = useRequest(() => dispatch(loadSavedCard()), user && isWanted ? 'saved card' : null)
  return { card: data, isExpected: !data && state === 'loading' && remembersCard(user) }
}

/**
 * Once the user's record names another card than the one that a form shows, the form shows that one. Our server charges
 * the card that a request names, but another may always charge the latest.
 */
export function useLatestCard(value: PaymentMeans | undefined, onChange: (means: PaymentMeans) => void) {
  const user = useUser()
  const shown = value?.kind === 'saved' ? value.card.id : undefined
  const { card } = useSavedCard(shown !== undefined && shown !== user?.payment_method_id)
  useEffect(() => {
    if (shown !== undefined && card && card.id !== shown) onChange({ kind: 'saved', card })
  })
}

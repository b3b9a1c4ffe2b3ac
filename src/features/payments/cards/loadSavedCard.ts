import type { Outcome } from '@/core/api/answer'
import { refreshUser } from '@/core/session/refreshUser'
import type { AppThunk } from '@/core/store/state'
import { fetchCreditCard } from '../requests'
import type { Card } from '../types'
import { readCard } from './readCard'
import { remembersCard } from './remembersCard'

/** The card to offer, if the user wants one remembered. The profile is read anew: an earlier payment may have saved one. */
export const loadSavedCard = (): AppThunk<Outcome<Card>> => async (dispatch) => {
  const profile = await dispatch(refreshUser())
  if (!profile.ok || !remembersCard(profile.data)) return { ...profile, data: null }
  const cards = await fetchCreditCard({ stripe_customer_id: profile.data?.stripe_customer_id ?? '' })
  const first = cards.ok && cards.data?.[0]
  return { ...cards, data: first ? readCard(first) : null }
}

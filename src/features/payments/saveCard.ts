import type { Outcome } from '@/core/api/answer'
import { productApi } from '@/core/api/endpoints'
import { post } from '@/core/api/post'
import { refreshUser } from '@/core/session/refreshUser'
import type { AppThunk } from '@/core/store/state'
import type { PaymentMeans } from './types'

const addCard = post(productApi.ADD_CARD, { repeats: false })

/** Makes a new card the saved one, for what the server charges by itself. */
export const saveCard =
  ({ card }: Extract<PaymentMeans, { kind: 'new' }>): AppThunk<Outcome<unknown>> =>
  async (dispatch) => {
    const outcome = await addCard({ strip_token: card.id })
    // After a lost answer only the server knows whether it has the card.
    if (outcome.sent) await dispatch(refreshUser({ background: true }))
    return outcome
  }

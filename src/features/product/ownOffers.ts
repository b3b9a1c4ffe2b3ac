import type { ComponentType } from 'react'
import type { Outcome } from '@/core/api/answer'
import { alert } from '@/core/signals/overlays'
import { slot } from '@/core/slots'
import { useAppDispatch, useAppSelector, useUser } from '@/core/store/hooks'
import type { AppState, AppThunk } from '@/core/store/state'
import { RootNavigation } from '@/navigation/RootNavigation'
import { useRequest } from '@/toolkit/screens/useRequest'
import type { ProductDetails } from './types'

/** Mounting the form opens it; unmount it in `onClosed`. */
export interface OfferMessageProps {
  product: ProductDetails
  buyerId: string
  onClosed: () => void
}

declare module '@/core/slots' {
  interface Slots {
    /** The offers that the user has made: how to ask for them, and the id of the one that waits on a product. */
    ownOffers: {
      load: () => AppThunk<Outcome<unknown>>
      pendingOn: (state: AppState, product_id: string) => string | undefined
    }
    /** Imports the form for an offer that travels as a chat message. */
    offerMessage: () => Promise<{ default: ComponentType<OfferMessageProps> }>
  }
}

/** The id of the user's pending offer on a product. It is asked for whenever the screen comes to the front. */
export function usePendingOffer(product_id: string) {
  const dispatch = useAppDispatch()
  const user = useUser()
  const offers = slot('ownOffers')[0]!
  useRequest(() => dispatch(offers.load()), user ? 'own offers' : null, { reloadsOnReturn: true })
  return useAppSelector((state) => offers.pendingOn(state, product_id))
}

/** The same, asked for before something opens. */
export const findPendingOffer =
  (product_id: string): AppThunk<string | undefined> =>
  async (dispatch, getState) => {
    const offers = slot('ownOffers')[0]!
    await dispatch(offers.load())
    return offers.pendingOn(getState(), product_id)
  }

/** Each buyer has one offer at a time on a product. This leads to the one that waits. */
export const refuseSecondOffer = (offer_id: string, advice = '') =>
  alert('Already made Offer', `You have already made an Offer for this product.${advice}`, [
    { text: 'View Offer', onClick: () => RootNavigation.navigate('OfferDetail', { offer_id, fromOffer: true }) },
    { text: 'OK' },
  ])

import type { ComponentType } from 'react'
import type { Outcome } from '@/core/api/answer'
import { slot } from '@/core/slots'
import { useAppDispatch, useAppSelector, useUser } from '@/core/store/hooks'
import type { AppState, AppThunk } from '@/core/store/state'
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

import type { Feature } from '@/navigation/registry'
import { loadOwnOffers, offerListReducer, pendingOfferOn } from './offerListSlice'

declare module '@/navigation/routes' {
  interface RouteParams {
    MakeOffer: { product_id: string }
    /** Without `fromOffer` it is only read: it shows neither its status nor its buttons. */
    OfferDetail: { offer_id: string; fromOffer?: boolean }
  }
}

export const offers = {
  routes: {
    MakeOffer: () => import('./screens/MakeOffer'),
    OfferDetail: () => import('./page/OfferPage'),
  },
  ids: { MakeOffer: 'product_id', OfferDetail: 'offer_id' },
  slices: { offerList: offerListReducer },
  slots: {
    opensNotified: { offer: async () => (await import('./openNotifiedOffer')).openNotifiedOffer },
    ownOffers: { load: loadOwnOffers, pendingOn: pendingOfferOn },
    offerMessage: () => import('./screens/MakeOfferMessage'),
  },
} satisfies Feature

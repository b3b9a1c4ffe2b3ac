import { later, type Feature, type ParamsOf } from '@/navigation/registry'

const routes = later('Offers', 'MakeOffer', 'OfferDetail')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    OfferDetail: { offer_id: string; fromOffer?: boolean; fromSellOrderList?: boolean }
  }
}

export const offers = {
  routes,
  ids: { OfferDetail: 'offer_id' },
  slots: {
    opensNotified: { offer: async () => (await import('./openOffer')).openNotifiedOffer },
  },
} satisfies Feature

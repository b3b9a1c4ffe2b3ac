import { later, type Feature, type ParamsOf } from '@/navigation/routes'

const routes = later('Offers', 'MakeOffer', 'OfferDetail')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const offers = {
  routes,
  slots: {
    opensNotified: { offer: async () => (await import('./openOffer')).openNotifiedOffer },
  },
} satisfies Feature

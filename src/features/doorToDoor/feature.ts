import { later, type Feature, type ParamsOf } from '@/navigation/registry'

const routes = later(
  'Door to door',
  'VicinoraD2DOfferItems',
  'VicinoraD2DOfferItemForm',
  'VicinoraD2DOfferSelectDateAndTime',
  'VicinoraD2DOfferAddress',
  'VicinoraDoorToDoorListing',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const doorToDoor = {
  routes,
  slots: {
    opensNotified: { doorToDoorListing: async () => (await import('./openDoorToDoorListing')).openDoorToDoorListing },
  },
} satisfies Feature

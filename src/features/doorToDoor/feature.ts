import { later, type Feature, type ParamsOf } from '@/navigation/registry'
import { D2DBuyerReducer } from './buyerSlice'

const routes = later('Door to door', 'VicinoraDoorToDoorListing')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    VicinoraD2DOfferAddress: undefined
    VicinoraD2DOfferItems: undefined
    /** The place of the item to change. */
    VicinoraD2DOfferItemForm: { index?: string } | undefined
    VicinoraD2DOfferSelectDateAndTime: undefined
  }
}

export const doorToDoor = {
  routes: {
    ...routes,
    VicinoraD2DOfferAddress: () => import('./steps/AddressStep'),
    VicinoraD2DOfferItems: () => import('./steps/ItemsStep'),
    VicinoraD2DOfferItemForm: () => import('./steps/ItemFormStep'),
    VicinoraD2DOfferSelectDateAndTime: () => import('./steps/TimesStep'),
  },
  slices: { D2DBuyer: D2DBuyerReducer },
  slots: {
    opensNotified: { doorToDoorListing: async () => (await import('./openDoorToDoorListing')).openDoorToDoorListing },
  },
} satisfies Feature

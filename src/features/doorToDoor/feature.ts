import type { Feature } from '@/navigation/registry'
import type { Filled } from '@/navigation/routes'
import { D2DBuyerReducer } from './buyerSlice'

declare module '@/navigation/routes' {
  interface RouteParams {
    VicinoraD2DOfferAddress: Filled | undefined
    VicinoraD2DOfferItems: undefined
    /** The place of the item to change. */
    VicinoraD2DOfferItemForm: { index?: string } | undefined
    VicinoraD2DOfferSelectDateAndTime: undefined
    /** With an id, it saves only the settings of that listing, which `openDoorToDoorListing` has loaded. */
    VicinoraDoorToDoorListing: { product_id?: string } | undefined
  }
}

export const doorToDoor = {
  routes: {
    VicinoraD2DOfferAddress: () => import('./steps/AddressStep'),
    VicinoraD2DOfferItems: () => import('./steps/ItemsStep'),
    VicinoraD2DOfferItemForm: () => import('./steps/ItemFormStep'),
    VicinoraD2DOfferSelectDateAndTime: () => import('./steps/TimesStep'),
    VicinoraDoorToDoorListing: () => import('./listing/PickUpStep'),
  },
  ids: { VicinoraDoorToDoorListing: 'product_id' },
  slices: { D2DBuyer: D2DBuyerReducer },
  slots: {
    opensNotified: { doorToDoorListing: async () => (await import('./openDoorToDoorListing')).openDoorToDoorListing },
  },
} satisfies Feature

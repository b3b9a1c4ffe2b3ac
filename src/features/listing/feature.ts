import type { Feature } from '@/navigation/registry'
import { addProductReducer } from './addProductSlice'

declare module '@/navigation/routes' {
  interface RouteParams {
    /** `isStep` chooses the category of a listing anew. */
    addDetail1: { isStep?: boolean; communityId?: string } | undefined
    categoryScreen: undefined
    childCategory: undefined
    /** With an id, it loads that listing for editing. */
    addDetail2: { product_id?: string } | undefined
    addDetail3: undefined
    uploadImage: undefined
    addDetail5: undefined
    /** `deliveryAvailable` is true if drivers collect at the listing's place. */
    addDetail4: { deliveryAvailable: boolean } | undefined
    AddShippingForListing: undefined
    AdPreviewScreen: undefined
    /** "Sell Another" begins in the same community. */
    congratulationScreen: { product_id: string; shareLink?: string; communityId?: string }
  }
}

export const listing = {
  routes: {
    addDetail1: () => import('./categories/CategoryStep'),
    categoryScreen: () => import('./categories/SubCategoryStep'),
    childCategory: () => import('./categories/ChildCategoryStep'),
    addDetail2: () => import('./title/TitleStep'),
    addDetail3: () => import('./description/DescriptionStep'),
    uploadImage: () => import('./title/UploadImage'),
    addDetail5: () => import('./price/PriceStep'),
    addDetail4: () => import('./delivery/DeliveryStep'),
    AddShippingForListing: () => import('./shipFrom/ShipFromForm'),
    AdPreviewScreen: () => import('./preview/AdPreview'),
    congratulationScreen: () => import('./congratulations/Congratulations'),
  },
  ids: { addDetail1: 'isStep', addDetail2: 'product_id', congratulationScreen: 'product_id' },
  slices: { addProduct: addProductReducer },
  flows: [
    {
      drafts: ['addProduct'],
      begins: {
        addDetail1: ({ isStep }) => !isStep,
        addDetail2: ({ product_id }) => product_id !== undefined,
        VicinoraDoorToDoorListing: ({ product_id }) => product_id !== undefined,
      },
      steps: [
        'addDetail1',
        'categoryScreen',
        'childCategory',
        'addDetail2',
        'addDetail3',
        'uploadImage',
        'addDetail5',
        'addDetail4',
        'AddShippingForListing',
        'VicinoraDoorToDoorListing',
        'AdPreviewScreen',
        'getCurrentLocation',
      ],
    },
  ],
  slots: {
    restockVariants: () => import('./variants/RestockVariants'),
  },
} satisfies Feature

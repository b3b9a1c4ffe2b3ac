import { later, type Feature, type ParamsOf } from '@/navigation/registry'
import { addProductReducer } from './addProductSlice'
import { startListing } from './startListing'

const routes = later(
  'Sell something',
  'addDetail4',
  'AddShippingForListing',
  'addDetail5',
  'AdPreviewScreen',
  'congratulationScreen',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {
    addDetail1: undefined
    categoryScreen: undefined
    childCategory: undefined
    /** With an id, it loads that listing for editing. */
    addDetail2: { product_id?: string } | undefined
    addDetail3: undefined
    uploadImage: undefined
  }
}

export const listing = {
  routes: {
    ...routes,
    addDetail1: () => import('./categories/CategoryStep'),
    categoryScreen: () => import('./categories/SubCategoryStep'),
    childCategory: () => import('./categories/ChildCategoryStep'),
    addDetail2: () => import('./title/TitleStep'),
    addDetail3: () => import('./description/DescriptionStep'),
    uploadImage: () => import('./title/UploadImage'),
  },
  ids: { addDetail2: 'product_id' },
  slices: { addProduct: addProductReducer },
  slots: {
    startListing,
    restockVariants: () => import('./variants/RestockVariants'),
  },
} satisfies Feature

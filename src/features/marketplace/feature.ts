import type { Feature } from '@/navigation/registry'
import { categoryListReducer } from './categoryListSlice'
import { offlineSettingsReducer } from './startPage/offlineSettingsSlice'

declare module '@/navigation/routes' {
  interface RouteParams {
    introScreen: undefined
    ProductList: undefined
    homeCategory: undefined
    /** `filter` is the id of a sort order. */
    homeScreen: { filter?: string } | undefined
    categorisedProducts: { category_id: string; name: string; filter?: string }
    searchScreen: { keyword?: string } | undefined
  }
}

export const marketplace = {
  routes: {
    introScreen: () => import('./screens/Intro'),
    ProductList: () => import('./screens/SampleProducts/SampleProducts'),
    homeCategory: () => import('./screens/HomeCategory'),
    homeScreen: () => import('./screens/Home'),
    categorisedProducts: () => import('./screens/CategorisedProducts'),
    searchScreen: () => import('./screens/SearchProducts'),
  },
  ids: { categorisedProducts: 'category_id' },
  slices: { categoryList: categoryListReducer, offlineSettings: offlineSettingsReducer },
} satisfies Feature

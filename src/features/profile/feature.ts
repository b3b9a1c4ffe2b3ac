import { later, type Feature, type ParamsOf } from '@/navigation/routes'
import { helpReducer } from './helpSlice'

const laterRoutes = later(
  'Profile',
  'editProfileScreen',
  'VerifyUser',
  'SellerFollow',
  'QRcodeScreen',
  'QRcodeScanScreen',
  'Wishlist',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof laterRoutes> {
    profile: undefined
    Help: undefined
    HelpWebView: { help_page_id: string }
  }
}

export const profile: Feature = {
  routes: {
    ...laterRoutes,
    profile: () => import('./screens/Profile'),
    Help: () => import('./screens/Help'),
    HelpWebView: () => import('./screens/HelpWebView'),
  },
  slices: { help: helpReducer },
}

import { later, type Feature, type ParamsOf } from '@/navigation/routes'

const routes = later(
  'Profile',
  'profile',
  'Help',
  'HelpWebView',
  'editProfileScreen',
  'VerifyUser',
  'SellerFollow',
  'QRcodeScreen',
  'QRcodeScanScreen',
  'Wishlist',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const profile: Feature = { routes }

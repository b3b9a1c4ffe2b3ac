import { later, type Feature, type ParamsOf } from '@/navigation/routes'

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
  }
}

export const profile = {
  routes: {
    ...laterRoutes,
    profile: () => import('./screens/Profile'),
  },
} satisfies Feature

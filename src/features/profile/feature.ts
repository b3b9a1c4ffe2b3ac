import { later, type Feature, type ParamsOf } from '@/navigation/registry'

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
    /** Without a `userId`, the user's own lists. `isfrom` starts with the followers. */
    SellerFollow: { userId?: string; username?: string; isfrom: boolean }
    profile: undefined
  }
}

export const profile = {
  routes: {
    ...laterRoutes,
    profile: () => import('./screens/Profile'),
  },
  ids: { SellerFollow: 'userId' },
} satisfies Feature

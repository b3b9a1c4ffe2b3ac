import { later, type Feature, type ParamsOf } from '@/navigation/registry'

const laterRoutes = later('Profile', 'editProfileScreen', 'VerifyUser', 'QRcodeScreen', 'QRcodeScanScreen')

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof laterRoutes> {
    /** Without a `userId`, the user's own lists. `isfrom` starts with the followers. */
    SellerFollow: { userId?: string; username?: string; isfrom: boolean }
    /** `tab` is the place of a kind among the saved things. */
    Wishlist: { tab?: number } | undefined
    profile: undefined
    /**
     * Shows the code of a person, event or community, or else the user's own. `screenName` stands for somebody's store
     * page. Its other tab reads codes.
     */
    QRcodeScreen:
      | {
          userId?: string
          screenName?: 'AddBuissness'
          event_id?: string
          isFromCommunity?: true
          communityId?: string
        }
      | undefined
  }
}

export const profile = {
  routes: {
    ...laterRoutes,
    SellerFollow: () => import('./connections/Connections'),
    Wishlist: () => import('./saved/SavedPage'),
    profile: () => import('./screens/Profile'),
  },
  ids: { SellerFollow: 'userId', QRcodeScreen: ['userId', 'event_id', 'communityId'] },
} satisfies Feature

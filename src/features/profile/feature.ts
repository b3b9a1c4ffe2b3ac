import type { Feature } from '@/navigation/registry'

declare module '@/navigation/routes' {
  interface RouteParams {
    /** Without a `userId`, the user's own lists. `isfrom` starts with the followers. */
    SellerFollow: { userId?: string; username?: string; isfrom: boolean }
    /** `tab` is the place of a kind among the saved things. */
    Wishlist: { tab?: number } | undefined
    profile: undefined
    editProfileScreen: undefined
    VerifyUser: undefined
    /**
     * Shows the code of a person, event or community, or else the user's own. `screenName` stands for somebody's store
     * page. Its other tab reads codes.
     */
    QRcodeScreen:
      | {
          userId?: string
          screenName?: 'AddBuissness'
          event_id?: string
          communityId?: string
        }
      | undefined
    QRcodeScanScreen: undefined
  }
}

export const profile = {
  routes: {
    SellerFollow: () => import('./connections/Connections'),
    Wishlist: () => import('./saved/SavedPage'),
    QRcodeScreen: () => import('./codes/QRcodeScreen'),
    QRcodeScanScreen: () => import('./codes/QRcodeScanScreen'),
    profile: () => import('./menu/Profile'),
    editProfileScreen: () => import('./edit/EditProfile'),
    VerifyUser: () => import('./verify/VerifyUser'),
  },
  ids: { SellerFollow: 'userId', QRcodeScreen: ['userId', 'event_id', 'communityId'] },
} satisfies Feature

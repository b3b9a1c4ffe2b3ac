import { configVicinora } from '@/core/config'
import { isPremium, type Settings } from '@/core/session/rules'
import type { UserRecord } from '@/core/types'
import type { SubscriptionPlan } from '@/features/boost/types'
import { HELP_PAGE_IDS, HideHelpItem } from '@/features/help/rules/helpPages'
import type { HelpTopicRecord } from '@/features/help/types'
import { ORDER_FILTER_STATUS } from '@/features/orderRecord/rules/orderCodes'
import type { Opener } from '@/navigation/routes'
import type { IconName } from '@/toolkit/theme/icons'
import type { Switches } from '../types'

/** What a tile can do besides opening a screen. */
export interface MenuSteps extends Opener {
  openHelpPage: (id: string) => void
  showTabBenefits: () => void
  tell: (text: string) => void
  askToDelete: () => void
  askToLogOut: () => void
}

export interface MenuTile {
  name: string
  icon?: IconName
  /** What belongs to the premium membership has an icon of another colour. */
  isPremium?: boolean
  /** The setting that the switch at its right end changes. */
  setting?: keyof Switches
  press: (steps: MenuSteps) => void
}

export interface MenuGroup {
  name: string
  tiles: MenuTile[]
}

interface Known {
  user: Pick<UserRecord, 'is_subscription'>
  /** The premium plan that is on sale. */
  plan: SubscriptionPlan | null
  settings: Settings | null
  helpList: readonly HelpTopicRecord[]
}

const notAvailable = 'Not available.'

/** The tiles of the profile, by what is known so far. */
export const profileMenu = (known: Known): MenuGroup[] => [
  { name: 'Personal Marketplace', tiles: ownThings(known) },
  {
    name: 'Notifications',
    tiles: [
      { name: 'Email', setting: 'email_setting', press: ({ tell }) => tell(notAvailable) },
      { name: 'Push', setting: 'notification', press: ({ navigate }) => navigate('chatScreen', { jumpTo: 1 }) },
    ],
  },
  {
    name: 'Help & About Us',
    tiles: [
      { name: 'Help', press: ({ navigate }) => navigate('Help') },
      ...helpPage('F.A.Q.', HELP_PAGE_IDS.FAQ, known),
      ...helpPage('About Vicinora', HELP_PAGE_IDS.ABOUT_VICINORA, known),
      { name: 'Reset Password', press: ({ navigate }) => navigate('changePassword') },
      { name: 'Delete Account', press: ({ askToDelete }) => askToDelete() },
      { name: 'Logout', press: ({ askToLogOut }) => askToLogOut() },
    ],
  },
]

function ownThings({ user, plan, settings }: Known): MenuTile[] {
  const openOrders: MenuTile['press'] = ({ navigate }) =>
    navigate('notificationScreen', { filter: ORDER_FILTER_STATUS.All })

  const tiles: MenuTile[] = [
    { name: 'Payments', icon: 'wallet', press: ({ navigate }) => navigate('Payout') },
    { name: 'Orders', icon: 'package', press: openOrders },
    { name: 'Your Hub', icon: 'clipboard-list', press: openOrders },
    { name: 'Inquiry', icon: 'message-dots', isPremium: true, press: ({ navigate }) => navigate('ContactUsFormList') },
    { name: 'Your Offers', icon: 'discount', press: ({ navigate }) => navigate('chatScreen', { jumpTo: 2 }) },
    { name: 'My Posts', icon: 'news', press: ({ navigate }) => navigate('FeedListScreen') },
    { name: 'Manage Deals', icon: 'tag', press: ({ navigate }) => navigate('UserDealList') },
    { name: 'Saved list', icon: 'bookmark', press: ({ navigate }) => navigate('Wishlist') },
    {
      name: 'Sell & purchase',
      icon: 'arrows-exchange',
      press: ({ navigate }) => navigate('notificationScreen', { filter: ORDER_FILTER_STATUS.Pending }),
    },
    { name: 'Your Job', icon: 'briefcase', press: ({ navigate }) => navigate('MyJobList') },
    { name: 'Your Community', icon: 'users-group', press: ({ navigate }) => navigate('MyCommunity') },
  ]
  if (configVicinora.event_and_deals) {
    tiles.unshift({
      name: 'Your Events',
      icon: 'calendar-event',
      press: ({ navigate }) => navigate('usereventlist'),
    })
  }
  // These two keep their places in the row, whatever stands before them.
  if (plan?.plan_id) {
    tiles.splice(4, 0, {
      name: 'Go premium',
      icon: 'crown',
      isPremium: true,
      press: ({ navigate }) => navigate('GoPremium'),
    })
  }
  if (settings?.hasPremiumTabs) {
    tiles.splice(5, 0, {
      name: 'Premium Tab',
      icon: 'circle-plus',
      isPremium: true,
      press: ({ navigate, showTabBenefits }) => (isPremium(user) ? navigate('CustomTabForm') : showTabBenefits()),
    })
  }
  return tiles
}

/** Hidden only once the list of pages has come without it. */
function helpPage(name: string, id: string, { helpList }: Known): MenuTile[] {
  const isPublished = HideHelpItem(helpList, id)
  if (helpList.length > 0 && !isPublished) return []
  return [{ name, press: ({ openHelpPage, tell }) => (isPublished ? openHelpPage(id) : tell(notAvailable)) }]
}

import { configVicinora } from '@/core/config'
import type { IconName } from '@/toolkit/theme/icons'
import type { RouteName } from './routes'

type TabName =
  'feedNavigator' | 'homeNavigator' | 'chatScreen' | 'CommunityNavigator' | 'EventTab' | 'PagesTab' | 'profileNavigator'

export interface Tab {
  name: TabName
  label: string
  icon: IconName
  /** Opens the login screen for guests. */
  forMembers?: boolean
  /** The screens that are shown with the tab bar. The first one is the tab's home. */
  routes: [RouteName, ...RouteName[]]
}

const home: Tab = {
  name: 'feedNavigator',
  label: 'Home',
  icon: 'home',
  routes: [
    'FeedPage',
    'profile',
    'FeedListScreen',
    'SavedFeedScreen',
    'homeCategory',
    'JobListScreen',
    'DealsList',
    'JobListSearchScreen',
  ],
}

const marketplace: Tab = {
  name: 'homeNavigator',
  label: 'Marketplace',
  icon: 'basket',
  routes: ['homeScreen', 'categorisedProducts', 'profile', 'searchScreen'],
}

const community: Tab = {
  name: 'CommunityNavigator',
  label: 'Community',
  icon: 'users',
  forMembers: true,
  routes: ['CommunityList', 'ExploreView', 'CommunitySearch', 'CommunitiesView'],
}

const event: Tab = {
  name: 'EventTab',
  label: 'Event',
  icon: 'calendar-event',
  forMembers: true,
  routes: ['eventlist', 'usereventlist'],
}

const pages: Tab = {
  name: 'PagesTab',
  label: 'Pages',
  icon: 'map-pin',
  forMembers: true,
  routes: ['SellerStoreSearch'],
}

const chat: Tab = {
  name: 'chatScreen',
  label: 'Chat',
  icon: 'message-circle',
  forMembers: true,
  routes: ['chatScreen'],
}

const profile: Tab = {
  name: 'profileNavigator',
  label: 'Profile',
  icon: 'user-circle',
  forMembers: true,
  routes: ['profile'],
}

export const tabs: [Tab, ...Tab[]] = configVicinora.feed
  ? [home, marketplace, community, event, pages]
  : [marketplace, chat, community, pages, profile]

/** Screens that open above the tabs, without the tab bar, unless they are opened from within their own tab. */
const alsoOverTabs = new Set<RouteName>(['chatScreen', 'homeCategory', 'FeedListScreen', 'eventlist', 'usereventlist'])

/** The tab of each screen that only opens inside its tab. */
const tabOf = new Map(
  tabs.flatMap((tab) => tab.routes.filter((name) => !alsoOverTabs.has(name)).map((name) => [name as string, tab.name])),
)

/** The tab that has this as its first screen. */
export const tabWithHome = (name: string) => tabs.find(({ routes: [home] }) => home === name)

/** Whether this is the first screen of a tab, which has no Back arrow. */
export const isTabHome = (name: string) => tabWithHome(name) !== undefined

/** Screens of a tab that open above whatever lies over the tabs already, such as a form that must not be lost. */
const alsoOverOthers = new Set<string>(['CommunitiesView', 'ExploreView'])

/** Whether the root stack has this screen, too. */
export const isOverTabs = (name: string) => alsoOverOthers.has(name) || (!tabOf.has(name) && name !== 'profile')

/** Whether a screen opens in its tab while only the tabs are open. */
export const prefersTab = (name: string) => alsoOverOthers.has(name)

interface Target {
  name: string
  params?: object
}

const inside = (screen: string, params?: object): Target => ({ name: 'drawerNavigation', params: { screen, params } })

/** The path from the root stack to a screen in the tabs or the drawer. Null for screens of the root stack itself. */
export function nestedTarget(name: string, params?: object): Target | null {
  if (name === 'BottomTabs' || name === 'profile') return inside(name, params)
  if (tabs.some((tab) => tab.name === name && isOverTabs(name))) return inside('BottomTabs', { screen: name, params })
  const tab = tabOf.get(name)
  return tab ? inside('BottomTabs', { screen: tab, params: { screen: name, params } }) : null
}

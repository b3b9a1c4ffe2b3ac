import { configVicinora } from '@/core/config'
import type { IconName } from '@/toolkit/icons'
import type { RouteName } from './routes'

type TabName =
  'feedNavigator' | 'homeNavigator' | 'chatScreen' | 'CommunityNavigator' | 'EventTab' | 'PagesTab' | 'profileNavigator'

export interface Tab {
  name: TabName
  label: string
  icon: IconName
  /** Guests are sent to the login instead. */
  forMembers?: boolean
  /** The screens that keep the tab bar in view; the first is the tab's home. */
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

export const tabs: Tab[] = configVicinora.feed
  ? [home, marketplace, community, event, pages]
  : [marketplace, chat, community, pages, profile]

/** Screens of the tabs that also open over them, without the tab bar. */
const alsoOverTabs = new Set<RouteName>(['chatScreen', 'homeCategory', 'eventlist', 'usereventlist'])

/** The tab that alone holds a screen. */
const tabOf = new Map(
  tabs.flatMap((tab) => tab.routes.filter((name) => !alsoOverTabs.has(name)).map((name) => [name as string, tab.name])),
)

export const isOverTabs = (name: string) => !tabOf.has(name) && name !== 'profile'

interface Target {
  name: string
  params?: object
}

const inside = (screen: string, params?: object): Target => ({ name: 'drawerNavigation', params: { screen, params } })

/** How the root stack reaches a screen that stands within its first route; null for what it holds itself. */
export function nestedTarget(name: string, params?: object): Target | null {
  if (name === 'BottomTabs' || name === 'profile') return inside(name, params)
  if (tabs.some((tab) => tab.name === name && isOverTabs(name))) return inside('BottomTabs', { screen: name, params })
  const tab = tabOf.get(name)
  return tab ? inside('BottomTabs', { screen: tab, params: { screen: name, params } }) : null
}

import { later, type Feature, type ParamsOf } from '@/navigation/routes'

const routes = later(
  'Community',
  'CommunityList',
  'ExploreView',
  'CommunitySearch',
  'CommunitiesView',
  'Contacts',
  'InvitePeople',
  'CommunityCategory',
  'GroupRules',
  'Members',
  'Groups',
  'CommunityForm',
  'MoreOptions',
  'MyCommunity',
  'CommunityAnalytic',
)

declare module '@/navigation/routes' {
  interface RouteParams extends ParamsOf<typeof routes> {}
}

export const communities = { routes } satisfies Feature

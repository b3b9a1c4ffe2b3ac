import { later, type Feature, type ParamsOf } from '@/navigation/registry'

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
  interface RouteParams extends ParamsOf<typeof routes> {
    CommunitiesView: { communityId: string }
    Members: { communityId: string }
    GroupRules: { communityId: string }
    InvitePeople: { communityId: string }
    CommunityAnalytic: { communityId: string }
  }
}

export const communities = {
  routes,
  ids: {
    CommunitiesView: 'communityId',
    Members: 'communityId',
    GroupRules: 'communityId',
    InvitePeople: 'communityId',
    CommunityAnalytic: 'communityId',
  },
} satisfies Feature

import type { Feature } from '@/navigation/registry'
import { communityFormReducer } from './communityFormSlice'

declare module '@/navigation/routes' {
  interface RouteParams {
    /** `tabScreen` 1 opens what can be discovered; a category narrows that. */
    CommunityList: { tabScreen?: 0 | 1; category_id?: string } | undefined
    ExploreView: { type?: '1'; searchData?: string; category_id?: string; startsInField?: boolean } | undefined
    CommunitySearch: { searchData?: string; startsInField?: boolean } | undefined
    Groups: undefined
    /** `isEdit` shows the founder's own buttons. */
    CommunitiesView: { communityId: string; isEdit?: boolean }
    Members: { communityId: string }
    GroupRules: { communityId: string }
    InvitePeople: { communityId: string }
    Contacts: undefined
    /** With an id, it edits that community. The lists choose a filter here. */
    CommunityCategory:
      { isEdit?: boolean; Community_id?: string; isFromExploreList?: boolean; isFromExploreView?: boolean } | undefined
    CommunityForm: undefined
    /** 0 shows who may join, and 1 the questions. */
    MoreOptions: { selectType?: 0 | 1; checksFirst?: boolean } | undefined
    MyCommunity: undefined
    CommunityAnalytic: { communityId: string }
  }
}

export const communities = {
  routes: {
    CommunityList: () => import('./home/CommunityHome'),
    ExploreView: () => import('./explore/ExploreView'),
    CommunitySearch: () => import('./explore/CommunitySearchScreen'),
    Groups: () => import('./explore/Groups'),
    CommunitiesView: () => import('./page/CommunityPage'),
    Members: () => import('./page/MembersScreen'),
    GroupRules: () => import('./page/GroupRules'),
    InvitePeople: () => import('./invite/InvitePeople'),
    Contacts: () => import('./invite/Contacts'),
    CommunityCategory: () => import('./form/CommunityCategoryScreen'),
    CommunityForm: () => import('./form/CommunityFormScreen'),
    MoreOptions: () => import('./form/MoreOptions'),
    MyCommunity: () => import('./mine/MyCommunity'),
    CommunityAnalytic: () => import('./mine/JoinRequests'),
  },
  ids: {
    CommunitiesView: 'communityId',
    Members: 'communityId',
    GroupRules: 'communityId',
    InvitePeople: 'communityId',
    CommunityCategory: 'Community_id',
    CommunityAnalytic: 'communityId',
  },
  slices: { communityForm: communityFormReducer },
  flows: [
    {
      drafts: ['communityForm'],
      begins: { CommunityCategory: (params) => !params.isFromExploreList && !params.isFromExploreView },
      steps: ['CommunityForm', 'MoreOptions'],
    },
  ],
} satisfies Feature

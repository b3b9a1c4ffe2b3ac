import { codeOf } from '@/features/content/kinds'
import type { Feature } from '@/navigation/registry'
import { dealKind } from './dealKind'
import { dealFormReducer } from './form/dealFormSlice'
import type { ChosenOption } from './page/useChosenOptions'

declare module '@/navigation/routes' {
  interface RouteParams {
    /** With an id, it edits that deal. */
    CreateDeals: { deals_id?: string; communityId?: string } | undefined
    CreateDealMore: { checksFirst?: boolean } | undefined
    /** Nothing leads there. */
    CreateDealMore1: undefined
    UserDealList: undefined
    /** `jumpTo` brings up a tab. */
    DealsList: { jumpTo?: number } | undefined
    DealsDetails: { deals_id: string }
    ConfirmDeals: { deals_id: string; option_id1: ChosenOption[] }
    /** Here `deals_id` is the id of the purchase. */
    BuyDealsDetail: { deals_id: string }
  }
}

export const deals = {
  routes: {
    DealsList: () => import('./list/DealsPage'),
    DealsDetails: () => import('./page/DealPage'),
    ConfirmDeals: () => import('./buying/Checkout'),
    BuyDealsDetail: () => import('./buying/PurchasePage'),
    CreateDeals: () => import('./form/CreateDeals'),
    CreateDealMore: () => import('./form/CreateDealMore'),
    CreateDealMore1: () => import('./sample/SampleDealForm'),
    UserDealList: () => import('./mine/UserDealList'),
  },
  ids: {
    CreateDeals: 'deals_id',
    DealsDetails: 'deals_id',
    ConfirmDeals: 'deals_id',
    BuyDealsDetail: 'deals_id',
  },
  slices: { dealForm: dealFormReducer },
  flows: [
    { drafts: ['dealForm'], begins: { CreateDeals: () => true }, steps: ['CreateDealMore'] },
    { drafts: [], begins: { ConfirmDeals: () => true } },
  ],
  slots: {
    mediaOwners: {
      [codeOf('UploadPostType', 'deal')]: {
        read: async (deals_id) => (await import('./requests')).getDeal({ deals_id }),
        arrived: dealKind.created,
      },
    },
  },
} satisfies Feature

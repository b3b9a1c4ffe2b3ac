import { useState } from 'react'
import { dealKind } from '@/features/deals/dealKind'
import { readDeal } from '@/features/deals/readDeal'
import { sellerDealList } from '@/features/deals/requests'
import { eventKind } from '@/features/events/eventKind'
import { readEvent } from '@/features/events/readEvent'
import { sellerEventList } from '@/features/events/requests'
import { jobKind } from '@/features/jobs/jobKind'
import { readJob } from '@/features/jobs/readJob'
import { sellerJobList } from '@/features/jobs/requests'
import type { Seller } from '@/features/people/types'
import { mixedPosts, postKind } from '@/features/posts/postKind'
import { readPost } from '@/features/posts/readPost'
import { getSellerPosts } from '@/features/posts/requests'
import { productKind } from '@/features/product/productKind'
import { readProduct } from '@/features/product/readProduct'
import { shareKind } from '@/features/sharing/shareKind'
import { useList } from '@/toolkit/lists/useList'
import { getCustomTabPostData, getSellerProducts } from '../requests'
import type { StoreTab } from './storeTabs'

/** What a seller offers, by tab. Each list loads when its tab is first shown, and is kept from then on. */
export function useStoreLists({ user_id: seller_id, tab_id }: Seller, shown: StoreTab) {
  const [opened, setOpened] = useState<readonly StoreTab[]>([])
  if (!opened.includes(shown)) setOpened([...opened, shown])
  const keyOf = (tab: StoreTab) => (opened.includes(tab) ? `${tab} of ${seller_id}` : null)

  return {
    own: useList({
      ...mixedPosts,
      alsoHolds: [...mixedPosts.alsoHolds, shareKind],
      key: keyOf('own') && `tab ${tab_id}`,
      load: () => getCustomTabPostData({ tab_id }),
      read: (row) => readPost(row, 'SharePostType'),
    }),
    store: useList({
      key: keyOf('store'),
      kind: productKind,
      loadPage: (page) => getSellerProducts({ seller_id, page: String(page) }),
      read: readProduct,
      pictureOf: ({ media: [first] }) => first?.thumbnail ?? first?.uri,
    }),
    event: useList({
      key: keyOf('event'),
      kind: eventKind,
      load: () => sellerEventList({ seller_id }),
      read: readEvent,
    }),
    feed: useList({
      key: keyOf('feed'),
      kind: postKind,
      load: () => getSellerPosts({ seller_id }),
      read: (row) => readPost(row, 'FeedItemType'),
    }),
    deals: useList({
      key: keyOf('deals'),
      kind: dealKind,
      load: () => sellerDealList({ seller_id }),
      read: readDeal,
    }),
    jobs: useList({
      key: keyOf('jobs'),
      kind: jobKind,
      load: () => sellerJobList({ seller_id }),
      read: readJob,
    }),
  }
}

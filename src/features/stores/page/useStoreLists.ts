import { useState } from 'react'
import { deals } from '@/features/deals/deals'
import { readDeal } from '@/features/deals/readDeal'
import { sellerDealList } from '@/features/deals/requests'
import { events } from '@/features/events/events'
import { readEvent } from '@/features/events/readEvent'
import { sellerEventList } from '@/features/events/requests'
import { jobs } from '@/features/jobs/jobs'
import { readJob } from '@/features/jobs/readJob'
import { sellerJobList } from '@/features/jobs/requests'
import type { Seller } from '@/features/people/types'
import { mixedPosts, posts } from '@/features/posts/posts'
import { readPost } from '@/features/posts/readPost'
import { getSellerPosts } from '@/features/posts/requests'
import { products } from '@/features/product/products'
import { readProduct } from '@/features/product/readProduct'
import { shares } from '@/features/sharing/shares'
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
      alsoHolds: [...mixedPosts.alsoHolds, shares],
      key: keyOf('own') && `tab ${tab_id}`,
      load: () => getCustomTabPostData({ tab_id }),
      read: (row) => readPost(row, 'SharePostType'),
    }),
    store: useList({
      key: keyOf('store'),
      kind: products,
      load: (page) => getSellerProducts({ seller_id, page: String(page) }),
      read: readProduct,
      pageSize: 30,
      pictureOf: ({ media: [first] }) => first?.thumbnail ?? first?.uri,
    }),
    event: useList({
      key: keyOf('event'),
      kind: events,
      load: () => sellerEventList({ seller_id }),
      read: readEvent,
    }),
    feed: useList({
      key: keyOf('feed'),
      kind: posts,
      load: () => getSellerPosts({ seller_id }),
      read: (row) => readPost(row, 'FeedItemType'),
    }),
    deals: useList({
      key: keyOf('deals'),
      kind: deals,
      load: () => sellerDealList({ seller_id }),
      read: readDeal,
    }),
    jobs: useList({
      key: keyOf('jobs'),
      kind: jobs,
      load: () => sellerJobList({ seller_id }),
      read: readJob,
    }),
  }
}

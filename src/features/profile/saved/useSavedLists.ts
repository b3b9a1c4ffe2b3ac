import { useUser } from '@/core/store/hooks'
import { dealKind } from '@/features/deals/dealKind'
import { readSavedDeal } from '@/features/deals/readDeal'
import { getSavedDeals } from '@/features/deals/requests'
import { eventKind } from '@/features/events/eventKind'
import { readEvent } from '@/features/events/readEvent'
import { getEventWishlist } from '@/features/events/requests'
import { jobKind } from '@/features/jobs/jobKind'
import { readJob } from '@/features/jobs/readJob'
import { getSavedJobs } from '@/features/jobs/requests'
import { useSavedPosts } from '@/features/posts/useSavedPosts'
import { useSavedProducts } from '@/features/product/useSavedProducts'
import { readShop } from '@/features/stores/readShop'
import { getBookMarkPageList } from '@/features/stores/requests'
import { shopKind } from '@/features/stores/shopKind'
import { useList } from '@/toolkit/lists/useList'

/** All that the user has saved, by kind. The lists load side by side, and keep up with what is saved and unsaved elsewhere. */
export function useSavedLists() {
  const user = useUser()
  const isSaved = ({ saved }: { saved?: boolean }) => saved !== false
  return {
    products: useSavedProducts(),
    posts: useSavedPosts(),
    events: useList({
      key: user && 'saved events',
      kind: eventKind,
      load: () => getEventWishlist(),
      read: readEvent,
      only: isSaved,
    }),
    deals: useList({
      key: user && 'all saved deals',
      kind: dealKind,
      load: () => getSavedDeals({}),
      read: readSavedDeal,
      only: isSaved,
    }),
    jobs: useList({
      key: user && 'saved jobs',
      kind: jobKind,
      load: () => getSavedJobs(),
      read: readJob,
      only: isSaved,
    }),
    /** An unsaved page stays while the list is shown, so that it can be saved again at once. */
    pages: useList({
      key: user && 'saved pages',
      kind: shopKind,
      load: () => getBookMarkPageList(),
      read: readShop,
      reloadsOnReturn: true,
    }),
  }
}

import { useUser } from '@/core/store/hooks'
import { deals } from '@/features/deals/deals'
import { readDeal } from '@/features/deals/readDeal'
import { getSavedDeals } from '@/features/deals/requests'
import { events } from '@/features/events/events'
import { readEvent } from '@/features/events/readEvent'
import { getEventWishlist } from '@/features/events/requests'
import { jobs } from '@/features/jobs/jobs'
import { readJob } from '@/features/jobs/readJob'
import { getSavedJobs } from '@/features/jobs/requests'
import { useSavedPosts } from '@/features/posts/useSavedPosts'
import { useSavedProducts } from '@/features/product/useSavedProducts'
import { readShop } from '@/features/stores/readShop'
import { getBookMarkPageList } from '@/features/stores/requests'
import { shops } from '@/features/stores/shops'
import { useList } from '@/toolkit/lists/useList'

/** All that the user has saved, by kind. The lists load side by side, and keep up with what is saved and unsaved elsewhere. */
export function useSavedLists() {
  const user = useUser()
  const isSaved = ({ saved }: { saved: boolean }) => saved
  return {
    products: useSavedProducts(),
    posts: useSavedPosts(),
    events: useList({
      key: user && 'saved events',
      kind: events,
      load: () => getEventWishlist(),
      read: readEvent,
      only: isSaved,
    }),
    deals: useList({
      key: user && 'all saved deals',
      kind: deals,
      load: () => getSavedDeals({}),
      read: readDeal,
      only: isSaved,
    }),
    jobs: useList({
      key: user && 'saved jobs',
      kind: jobs,
      load: () => getSavedJobs(),
      read: readJob,
      only: isSaved,
    }),
    /** An unsaved page stays while the list is shown, so that it can be saved again at once. */
    pages: useList({
      key: user && 'saved pages',
      kind: shops,
      load: () => getBookMarkPageList(),
      read: readShop,
      reloadsOnReturn: true,
    }),
  }
}

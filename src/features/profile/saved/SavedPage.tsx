import { useState } from 'react'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { DealCard } from '@/features/deals/DealCard'
import { ItemCardSkeletons } from '@/features/content/ItemCardSkeletons'
import { EventCard } from '@/features/events/EventCard'
import { JobRow, JobRowSkeletons } from '@/features/jobs/JobRow'
import { SavedPostList } from '@/features/posts/SavedPostList'
import { StoreCard } from '@/features/stores/StoreCard'
import { StoreCardSkeletons } from '@/features/stores/StoreCardSkeletons'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
import { AppImages } from '@/toolkit/theme/images'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Kept } from '@/toolkit/ui/layout/Kept'
import { TabStrip } from '@/toolkit/ui/layout/TabStrip'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { SavedProduct } from './SavedProduct'
import { useSavedLists } from './useSavedLists'

/** Other screens name a tab by its place. */
const TABS = ['PRODUCTS', 'FEED', 'EVENTS', 'DEALS', 'JOBS', 'PAGES'] as const

const tabOf = (params: ScreenProps<'Wishlist'>['route']['params']) => TABS[params?.tab ?? 0] ?? 'PRODUCTS'

/** All that the user has saved. */
export default function SavedPage(props: ScreenProps<'Wishlist'>) {
  return useLoginGate('above') && <SavedLists {...props} />
}

function SavedLists({ route: { params } }: ScreenProps<'Wishlist'>) {
  const { products, posts, events, deals, jobs, pages } = useSavedLists()

  const [{ tab, openedWith }, setShown] = useState({ tab: tabOf(params), openedWith: params })
  if (openedWith !== params) setShown({ tab: tabOf(params), openedWith: params })

  const lists = {
    PRODUCTS: (
      <List
        list={products}
        empty={{ picture: AppImages.noProducts, text: 'No Products To Display' }}
        skeleton={<SkeletonRows top={8} />}
      >
        {(product) => <SavedProduct product={product} />}
      </List>
    ),
    FEED: <SavedPostList list={posts} />,
    EVENTS: (
      <List
        list={events}
        layout="cards"
        empty={{ picture: AppImages.noEvents, text: 'No Products To Display' }}
        skeleton={<ItemCardSkeletons />}
      >
        {(event) => <EventCard event={event} />}
      </List>
    ),
    DEALS: (
      <List
        list={deals}
        layout="cards"
        empty={{ picture: AppImages.noDeals, text: 'No Deals To Display' }}
        skeleton={<ItemCardSkeletons />}
      >
        {(deal) => <DealCard deal={deal} />}
      </List>
    ),
    JOBS: (
      <List
        list={jobs}
        layout="cards"
        empty={{ picture: AppImages.noJobs, text: 'No Jobs To Display' }}
        skeleton={<JobRowSkeletons />}
      >
        {(job) => <JobRow job={job} />}
      </List>
    ),
    PAGES: (
      <List
        list={pages}
        layout="cards"
        empty={{ picture: AppImages.noPages, text: 'No data found' }}
        skeleton={<StoreCardSkeletons />}
      >
        {(shop) => <StoreCard shop={shop} />}
      </List>
    ),
  }

  return (
    <Column fill ground="surface">
      <HeaderBar title="Saved" />
      <TabStrip
        items={TABS.map((name) => ({ label: name, value: name }))}
        value={tab}
        onChange={(chosen) => setShown({ tab: chosen, openedWith: params })}
      />
      <Column fill>
        {TABS.map((name) => (
          <Kept key={name} visible={name === tab} startsLate>
            {lists[name]}
          </Kept>
        ))}
      </Column>
    </Column>
  )
}

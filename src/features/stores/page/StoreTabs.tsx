import { useState } from 'react'
import { JobRow, JobRowSkeletons } from '@/features/jobs/JobRow'
import { ProductTile, ProductTileSkeletons } from '@/features/marketplace/ProductTile'
import type { Seller } from '@/features/people/types'
import { PostCard } from '@/features/posts/PostCard'
import { PostCardSkeleton } from '@/features/posts/PostCardSkeleton'
import { List, type ListContent } from '@/toolkit/lists/List'
import { AppMessages } from '@/toolkit/rules/messages'
import type { Request } from '@/toolkit/screens/useRequest'
import { AppImages } from '@/toolkit/theme/images'
import { Column } from '@/toolkit/ui/layout/Box'
import { TabStrip } from '@/toolkit/ui/layout/TabStrip'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { readShop } from '../readShop'
import { shopKind } from '../shopKind'
import { StoreCard } from '../StoreCard'
import type { PublicPagePreview } from '../types'
import { DealTile, DealTileSkeletons } from './DealTile'
import { EventLine } from './EventLine'
import { shareTitle, StoreHeader } from './StoreHeader'
import { storeTabs } from './storeTabs'
import { useStoreLists } from './useStoreLists'

interface Props {
  seller: Seller
  /** The one that has brought the seller. */
  request: Request<Seller>
  isPreview: boolean
  unsaved: PublicPagePreview | null
}

/** A seller's header, and below it one of their lists. They scroll as one. */
export function StoreTabs({ seller, request, isPreview, unsaved }: Props) {
  const tabs = storeTabs(seller)
  const first = tabs[0]!.value
  const [chosen, setChosen] = useState(first)
  // A reload may take the chosen tab away.
  const tab = tabs.some(({ value }) => value === chosen) ? chosen : first
  const lists = useStoreLists(seller, tab)

  const header = (
    <StoreHeader seller={seller} isPreview={isPreview} unsaved={unsaved}>
      <Column padX={8} style={{ paddingBottom: 8 }}>
        <TabStrip isFramed items={tabs} value={tab} onChange={setChosen} />
      </Column>
    </StoreHeader>
  )

  /** Pulling down reloads the seller too. */
  const withSeller = <Row extends object>(list: ListContent<Row>): ListContent<Row> => ({
    ...list,
    isReloading: list.isReloading || request.isReloading,
    reload: () => {
      request.reload()
      list.reload()
    },
  })

  // React sees the same list in each case. So the header stays, and with it how far the page is scrolled.
  switch (tab) {
    case 'about':
      return (
        <List
          layout="cards"
          list={{ ...request, kind: shopKind, rows: seller.store.map(readShop) }}
          header={header}
          empty={{ picture: AppImages.noPages, text: 'About info not available' }}
        >
          {(shop) => <StoreCard shop={shop} isOnStorePage />}
        </List>
      )
    case 'own':
      return (
        <List
          layout="cards"
          list={withSeller(lists.own)}
          header={header}
          empty={{ icon: 'crown', text: 'No data found' }}
          skeleton={<PostCardSkeleton cards={2} />}
        >
          {(post) => <PostCard post={post} variant="tab" shareTitle={shareTitle} />}
        </List>
      )
    case 'store':
      return (
        <List
          layout="grid"
          list={withSeller(lists.store)}
          header={header}
          empty={{ picture: AppImages.noProducts, text: 'No Products listed by this seller.' }}
          skeleton={<ProductTileSkeletons />}
          endText={AppMessages.allCaughtUpMessage}
        >
          {(product) => <ProductTile product={product} />}
        </List>
      )
    case 'event':
      return (
        <List
          list={withSeller(lists.event)}
          header={header}
          empty={{ picture: AppImages.noEvents, text: 'No Events added.' }}
          skeleton={<SkeletonRows pictureSize={44} top={8} />}
        >
          {(event) => <EventLine event={event} />}
        </List>
      )
    case 'feed':
      return (
        <List
          layout="cards"
          list={withSeller(lists.feed)}
          header={header}
          empty={{ picture: AppImages.noPosts, text: 'No Feed added.' }}
          skeleton={<PostCardSkeleton cards={2} />}
        >
          {(post) => <PostCard post={post} variant="store" />}
        </List>
      )
    case 'deals':
      return (
        <List
          layout="grid"
          list={withSeller(lists.deals)}
          header={header}
          empty={{ picture: AppImages.noDeals, text: 'No Deals added by this seller.' }}
          skeleton={<DealTileSkeletons />}
        >
          {(deal) => <DealTile deal={deal} />}
        </List>
      )
    case 'jobs':
      return (
        <List
          layout="cards"
          list={withSeller(lists.jobs)}
          header={header}
          empty={{ picture: AppImages.noJobs, text: 'No Jobs added by this seller.' }}
          skeleton={<JobRowSkeletons />}
        >
          {(job) => <JobRow job={job} shareTitle={shareTitle} />}
        </List>
      )
  }
}

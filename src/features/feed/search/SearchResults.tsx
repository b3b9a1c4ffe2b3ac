import { useNavigation } from '@react-navigation/native'
import type { ComponentType, ReactNode } from 'react'
import type { Outcome } from '@/core/api/answer'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { useAppSelector } from '@/core/store/hooks'
import type { RecordKind } from '@/core/store/recordKind'
import { CommunityRow } from '@/features/communities/CommunityRow'
import { CommunityRowSkeletons } from '@/features/communities/CommunityRowSkeletons'
import { DealCard } from '@/features/deals/DealCard'
import { ItemCardSkeletons } from '@/features/content/ItemCardSkeletons'
import { dealKind } from '@/features/deals/dealKind'
import { readDeal } from '@/features/deals/readDeal'
import type { Deal } from '@/features/deals/types'
import { EventCard } from '@/features/events/EventCard'
import { eventKind } from '@/features/events/eventKind'
import { readEvent } from '@/features/events/readEvent'
import { JobRow, JobRowSkeletons } from '@/features/jobs/JobRow'
import { jobKind } from '@/features/jobs/jobKind'
import { readJob } from '@/features/jobs/readJob'
import { ProductTile, ProductTileSkeletons } from '@/features/marketplace/ProductTile'
import { PostCard } from '@/features/posts/PostCard'
import { PostCardSkeleton } from '@/features/posts/PostCardSkeleton'
import { postKind } from '@/features/posts/postKind'
import { readPost } from '@/features/posts/readPost'
import { productKind } from '@/features/product/productKind'
import { readProduct } from '@/features/product/readProduct'
import { communityKind } from '@/features/sharing/communityKind'
import { readCommunity } from '@/features/sharing/readCommunity'
import { getMyCommunities } from '@/features/sharing/requests'
import { readShop } from '@/features/stores/readShop'
import { shopKind } from '@/features/stores/shopKind'
import { StoreCard } from '@/features/stores/StoreCard'
import { StoreCardSkeletons } from '@/features/stores/StoreCardSkeletons'
import { List, type ListProps } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { noSponsors } from '@/toolkit/rules/mixRows'
import { AppImages } from '@/toolkit/theme/images'
import { searchFeed } from '../requests'
import type { FeedSearchType, FoundRows } from '../types'
import type { Search, SearchKind } from './searchKinds'

interface Props extends Pick<ListProps<object>, 'onScroll'> {
  search: Search
  topInset: number
  /** Pulling the results down ends the search. */
  onLeave: () => void
}

interface Results<Sent, Thing extends object, Row extends Thing> {
  kind: RecordKind<Thing>
  /** The first page is 1. */
  load: (asked: { keyword: string; page: number; zipcode: string }) => Promise<Outcome<Sent[]>>
  read: (row: Sent) => Row | null
  draw: (row: Row) => ReactNode
  layout?: ListProps<Row>['layout']
  skeleton: ReactNode
}

/** The list of what a search has found of one kind, in the cards that this kind has elsewhere. */
function resultsOf<Sent, Thing extends object, Row extends Thing>(results: Results<Sent, Thing, Row>) {
  const { kind, load, read, draw, layout = 'cards', skeleton } = results
  return function FoundRows({ search: { keyword, round }, onLeave, topInset, onScroll }: Props) {
    const zipcode = useAppSelector(shoppingZip)
    const list = useList({
      key: `search ${kind.name} ${round} ${zipcode} ${keyword}`,
      kind,
      loadPage: async (page) => ({ ...(await load({ keyword, page, zipcode })), ...noSponsors }),
      read,
    })
    return (
      <List
        layout={layout}
        list={{ ...list, reload: onLeave }}
        empty={{ picture: AppImages.noResults, text: 'No Feed To Display' }}
        skeleton={skeleton}
        // Cards keep their distance by themselves.
        topInset={layout === 'grid' ? topInset + 10 : topInset}
        onScroll={onScroll}
      >
        {draw}
      </List>
    )
  }
}

const searchFor =
  <Type extends FeedSearchType>(type: Type) =>
  ({ page, ...asked }: { keyword: string; page: number; zipcode: string }) =>
    searchFeed(type, { ...asked, page: page - 1 })

const pagesOf = (type: 'business' | 'creator') =>
  resultsOf({
    kind: shopKind,
    load: searchFor(type),
    read: readShop,
    draw: (shop) => <StoreCard shop={shop} />,
    skeleton: <StoreCardSkeletons />,
  })

/** A deal that the user has bought opens their vouchers. */
function FoundDeal({ deal: { order_id, ...deal } }: { deal: Deal & { order_id?: string } }) {
  const navigation = useNavigation()
  const openPurchase =
    order_id && order_id !== '0' ? () => navigation.navigate('BuyDealsDetail', { deals_id: order_id }) : undefined
  return <DealCard deal={deal} onPress={openPurchase} />
}

const lists: Record<SearchKind, ComponentType<Props>> = {
  story: resultsOf({
    kind: postKind,
    load: searchFor('story'),
    read: (row: FoundRows['story']) => readPost(row, 'FeedItemType'),
    draw: (post) => <PostCard post={post} />,
    skeleton: <PostCardSkeleton />,
  }),
  marketplace: resultsOf({
    kind: productKind,
    load: searchFor('marketplace'),
    read: readProduct,
    draw: (product) => <ProductTile product={product} />,
    layout: 'grid',
    skeleton: <ProductTileSkeletons />,
  }),
  deal: resultsOf({
    kind: dealKind,
    load: searchFor('deal'),
    read: (row: FoundRows['deal']) => ({ ...readDeal(row), order_id: row.order_id }),
    draw: (deal) => <FoundDeal deal={deal} />,
    skeleton: <ItemCardSkeletons />,
  }),
  event: resultsOf({
    kind: eventKind,
    load: searchFor('event'),
    read: readEvent,
    draw: (event) => <EventCard event={event} />,
    skeleton: <ItemCardSkeletons />,
  }),
  business: pagesOf('business'),
  creator: pagesOf('creator'),
  job: resultsOf({
    kind: jobKind,
    load: searchFor('job'),
    read: readJob,
    draw: (job) => <JobRow job={job} />,
    skeleton: <JobRowSkeletons />,
  }),
  community: resultsOf({
    kind: communityKind,
    load: ({ keyword, page }) => getMyCommunities({ type: '1', category_id: '0', keyword, page }),
    read: readCommunity,
    draw: (community) => <CommunityRow community={community} />,
    skeleton: <CommunityRowSkeletons />,
  }),
}

export default function SearchResults(props: Props) {
  const Found = lists[props.search.kind]
  // Each search starts at its top.
  return <Found key={props.search.round} {...props} />
}

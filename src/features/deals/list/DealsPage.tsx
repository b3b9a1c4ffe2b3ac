import { useEffect, useRef, useState } from 'react'
import { tellAttempts } from '@/core/api/attempts'
import { ListenerNames } from '@/core/signals/channels'
import { useChanged } from '@/core/store/useChanged'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { ReviewBadge } from '@/features/content/ReviewBadge'
import { OnDemandDeliveryButton } from '@/features/delivery/OnDemandDeliveryButton'
import { MainTabHeader } from '@/features/header/MainTabHeader'
import { useCreate } from '@/features/header/useCreate'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { useScreenAhead } from '@/navigation/useScreenAhead'
import type { ListRef } from '@/toolkit/lists/List'
import { useSearch } from '@/toolkit/lists/useSearch'
import { TabHub } from '@/toolkit/screens/TabHub'
import { useFocusedListener } from '@/toolkit/screens/useFocusedListener'
import { useIsShown } from '@/toolkit/screens/useIsShown'
import { useRequest } from '@/toolkit/screens/useRequest'
import { useReturn } from '@/toolkit/screens/useReturn'
import { DealCard } from '../DealCard'
import { dealKind } from '../dealKind'
import { getDealCategories } from '../requests'
import type { BoughtDeal, Deal } from '../types'
import { CategoryChips } from './CategoryChips'
import { DealRows } from './DealRows'
import { useDealLists } from './useDealLists'

/** The deals nearby, those that the user has saved, and those that they have bought. */
export default function DealsPage({ navigation, route: { params } }: ScreenProps<'DealsList'>) {
  const user = useLoginGate()
  useScreenAhead('DealsDetails')
  const create = useCreate()
  const { keyword, round, box, begin, showAll, end } = useSearch()
  useReturn(end)
  const [category, setCategory] = useState('')
  // A search looks through all categories.
  const query = { keyword, category_id: keyword ? '' : category, round }
  const categories = useRequest(getDealCategories, user && 'deal categories')
  const { all, saved, bought } = useDealLists(query, !!user)

  const list = useRef<ListRef>(null)
  const savedList = useRef<ListRef>(null)
  const purchaseList = useRef<ListRef>(null)
  useFocusedListener(ListenerNames.TABS.SCROLL_TO_TOP, () => {
    for (const { current } of [list, savedList, purchaseList]) current?.scrollToTop()
  })

  const narrow = (category_id: string) => {
    setCategory(category_id)
    end()
  }
  /** What it finds stands under the first tab, which therefore comes up. */
  const search = (words: string, shown: number) => {
    begin(words)
    if (shown > 0) navigation.setParams({ jumpTo: 0 })
  }

  // Another query loads by itself.
  const reset = () => {
    if (keyword || category) narrow('')
    else all.reload()
    categories.reload()
  }
  const reload = () => {
    if (keyword) showAll()
    else all.reload()
    for (const request of [categories, saved, bought]) request.reload()
  }

  return (
    <TabHub
      slides
      params={params}
      header={(shown) => (
        <MainTabHeader
          title="Deals"
          search={{ placeholder: 'Search Deal', ...box, onSubmit: (words) => search(words, shown) }}
          extra={<OnDemandDeliveryButton />}
          action={{ label: 'Give Deal', onPress: () => create('CreateDeals') }}
        />
      )}
      tabs={[
        {
          label: 'All',
          // Their row stands there from the start, so that the deals don't move down when they arrive.
          controls:
            categories.data?.length || categories.state === 'loading' ? (
              <CategoryChips categories={categories.data ?? []} value={category} onChange={narrow} onReset={reset} />
            ) : undefined,
          onChoose: () => navigation.setParams({ jumpTo: undefined }),
          content: JSON.stringify(query),
          page: (scrolling) => (
            <DealRows {...scrolling} ref={list} list={{ ...all, reload }}>
              {drawDeal}
            </DealRows>
          ),
        },
        {
          label: 'Saved',
          page: (scrolling) => (
            <DealRows {...scrolling} ref={savedList} list={{ ...saved, reload }}>
              {drawDeal}
            </DealRows>
          ),
        },
        {
          label: 'My Deals',
          page: (scrolling) => (
            <DealRows {...scrolling} ref={purchaseList} list={{ ...bought, reload }}>
              {drawPurchase}
            </DealRows>
          ),
        },
      ]}
    />
  )
}

const drawDeal = (deal: Deal) => <DealCard deal={deal} />
const drawPurchase = (purchase: BoughtDeal) => <BoughtCard purchase={purchase} />

/** The same deal can be saved elsewhere, so its mark is that of the deal and not of the purchase. */
function BoughtCard({ purchase }: { purchase: BoughtDeal }) {
  // Only now has its buyer seen what became of a lost answer: the list also loads while another tab is shown.
  const isShown = useIsShown()
  const { attempt_id, order_id } = purchase
  useEffect(() => void (isShown && attempt_id && tellAttempts([attempt_id])), [isShown, attempt_id])

  return (
    <DealCard
      deal={useChanged(dealKind, purchase)}
      badge={purchase.state === 'canceled' && <ReviewBadge state="canceled" />}
      onPress={() => RootNavigation.navigate('BuyDealsDetail', { deals_id: order_id })}
    />
  )
}

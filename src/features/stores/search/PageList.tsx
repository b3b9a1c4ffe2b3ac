import { useEffect, useEffectEvent, useRef } from 'react'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { ListenerNames } from '@/core/signals/channels'
import { useAppSelector } from '@/core/store/hooks'
import { personKind } from '@/features/people/personKind'
import { List, type ListContent, type ListProps, type ListRef } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { useFocusedListener } from '@/toolkit/screens/useFocusedListener'
import { useIsShown } from '@/toolkit/screens/useIsShown'
import { AppImages } from '@/toolkit/theme/images'
import { readShop } from '../readShop'
import { searchShops, searchShopsOf } from '../requests'
import { shopKind } from '../shopKind'
import { StoreCard } from '../StoreCard'
import { StoreCardSkeletons } from '../StoreCardSkeletons'
import type { Shop } from '../types'
import type { PageQuery } from './usePageSearch'

export type PageTab = 'all' | 'creator' | 'business' | 'following'

interface Props extends Pick<ListProps<Shop>, 'topInset' | 'onScroll'> {
  tab: PageTab
  query: PageQuery
  /** Goes up when the list that is shown has to load again. */
  reloads: number
  onPull: () => void
}

/** One of the lists of business pages. */
export const PageList = (props: Props) => (props.tab === 'following' ? <Followed {...props} /> : <Found {...props} />)

const Found = (props: Props) => <Rows {...props} list={useList({ ...usePaging(props), kind: shopKind })} />

/** As each person has one page, these are people: who is no longer followed leaves at once. */
function Followed(props: Props) {
  const list = useList({
    ...usePaging(props),
    kind: personKind,
    // Whom they follow may come without a mark.
    read: (sent) => ({ ...readShop(sent), isFollowed: sent.follow !== '0' }),
    only: (shop) => shop.isFollowed,
    alsoHolds: [shopKind],
  })
  return <Rows {...props} list={list} />
}

function usePaging({ tab, query: { keyword, category_id, round } }: Props) {
  const miles = useAppSelector((state) => state.locationList.milesRange)
  const zipcode = useAppSelector(shoppingZip)
  const isOfType = tab === 'creator' || tab === 'business'
  return {
    // Without the category: when a pull takes that away, the rows stay until others have arrived.
    key: JSON.stringify(['pages', tab, zipcode, miles, keyword, round]),
    loadPage: (page: number) =>
      isOfType
        ? searchShopsOf(tab, { keyword, page: page - 1, zipcode })
        : searchShops({
            zipcode,
            search: keyword,
            category_id,
            miles: String(miles),
            page: String(page),
            type: tab === 'following' ? 1 : 0,
          }),
    read: readShop,
    pictureOf: ({ profile }: Shop) => profile,
    reloadsOnReturn: true,
  }
}

function Rows({ list, query, reloads, onPull, topInset, onScroll }: Props & { list: ListContent<Shop> }) {
  const isShown = useIsShown()
  const before = useRef(reloads)
  const reload = useEffectEvent(() => {
    if (before.current !== reloads && isShown) list.reload()
    before.current = reloads
  })
  useEffect(() => reload(), [reloads])

  const ref = useRef<ListRef>(null)
  useFocusedListener(ListenerNames.TABS.SCROLL_TO_TOP, () => {
    if (isShown) ref.current?.scrollToTop()
  })

  return (
    <List
      key={`${query.round} ${query.keyword}`} // Another search starts at the top.
      ref={ref}
      list={{ ...list, reload: onPull }}
      layout="cards"
      topInset={topInset}
      // A list that was left in the middle of a scroll goes on for a moment, and must not move the header.
      onScroll={(event) => isShown && onScroll?.(event)}
      empty={{ picture: AppImages.noResults, text: 'No stores found.' }}
      endText="You are all caught Up!"
      skeleton={<StoreCardSkeletons />}
    >
      {drawCard}
    </List>
  )
}

const drawCard = (shop: Shop) => <StoreCard shop={shop} />

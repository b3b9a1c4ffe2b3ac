import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { refreshUser } from '@/core/session/refreshUser'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { ListenerNames } from '@/core/signals/channels'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import type { AppThunk } from '@/core/store/state'
import { needsPlace, useLocationGate } from '@/features/accounts/useLocationGate'
import { MainTabHeader } from '@/features/header/MainTabHeader'
import { PostCardSkeleton } from '@/features/posts/PostCardSkeleton'
import { useWishlist } from '@/features/product/wishlist'
import type { ScreenProps } from '@/navigation/routes'
import { loadScreen } from '@/navigation/screens'
import { useScreenAhead } from '@/navigation/useScreenAhead'
import { whenIdle } from '@/platform/whenIdle'
import { useBack } from '@/toolkit/back/useBack'
import { BelowClock } from '@/toolkit/lists/BelowClock'
import { preloadList } from '@/toolkit/lists/useList'
import { SlidingHeader } from '@/toolkit/lists/SlidingHeader'
import { useSlidingHeader } from '@/toolkit/lists/useSlidingHeader'
import { loadedLater } from '@/toolkit/screens/loadedLater'
import { useFocusedListener } from '@/toolkit/screens/useFocusedListener'
import { useRequireLogin } from '@/toolkit/screens/useRequireLogin'
import { colors, radii } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { Kept } from '@/toolkit/ui/layout/Kept'
import { StateNote } from '@/toolkit/ui/states/StateNote'
import { SearchChips } from '../search/SearchChips'
import type { SearchKind } from '../search/searchKinds'
import { useFeedSearch } from '../search/useFeedSearch'
import { FeedList, type FeedListHandle } from './FeedList'
import { feedQuery, type FeedTab } from './feedQuery'
import { FeedTabs } from './FeedTabs'
import { ShareBox } from './ShareBox'
import { Shortcuts } from './Shortcuts'

/** The feed is on its way while the screen is being drawn. */
export const preload: AppThunk = (dispatch, getState) =>
  needsPlace(getState())
    ? loadScreen('getCurrentLocation')
    : dispatch(preloadList(feedQuery('forYou', shoppingZip(getState()))))

const SearchResults = loadedLater(
  () => import('../search/SearchResults'),
  (retry) => (
    <Column fill ground={retry ? 'surface' : 'page'} style={styles.arriving}>
      {retry ? <StateNote kind="offline" onRetry={retry} /> : <PostCardSkeleton />}
    </Column>
  ),
)

/** Where the app opens: what the neighbourhood has posted, and one search for all of it. */
export default function FeedPage({ navigation }: ScreenProps<'FeedPage'>) {
  useLocationGate()
  useWishlist()
  useFreshProfile()
  useScreenAhead('FeedDetailScreen')
  useScreenAhead('homeScreen')
  const dispatch = useAppDispatch()
  const requireLogin = useRequireLogin()
  const isGuest = !useUser()
  const [tab, setTab] = useState<FeedTab>('forYou')
  // Guests follow nobody, and whoever logs in next begins anew.
  if (isGuest && tab !== 'forYou') setTab('forYou')
  const { search, box, choose: chooseKind, end } = useFeedSearch()
  const header = useSlidingHeader(240 + shadow)
  const topInset = header.height - shadow
  const forYou = useRef<FeedListHandle>(null)
  const following = useRef<FeedListHandle>(null)
  const feeds = { forYou, following }

  // Other rows come with the whole header.
  const showHeader = useEffectEvent(() => header.show())
  useEffect(() => showHeader(), [tab, search?.round])

  const leaveSearch = () => {
    end()
    feeds[tab].current?.renew()
  }
  useBack(leaveSearch, { when: search !== null })

  useFocusedListener(ListenerNames.TABS.SCROLL_TO_TOP, () => {
    if (search) leaveSearch()
    else feeds[tab].current?.scrollToTop()
  })

  const choose = (next: FeedTab) => {
    setTab(next)
    feeds[next].current?.renew()
  }
  const chooseTab = (next: FeedTab | 'explore') => {
    if (next === 'forYou') return choose(next)
    requireLogin(() => {
      if (next === 'explore') return navigation.navigate('CommunityList', { tabScreen: 1 })
      choose(next)
      void dispatch(refreshUser({ background: true }))
    })
  }

  const type = (text: string) => {
    box.onChange(text)
    // The code of the results arrives while the words are being typed.
    void SearchResults.load()
  }
  const narrow = (kind: SearchKind) => (kind === 'community' ? requireLogin(() => chooseKind(kind)) : chooseKind(kind))

  return (
    <BelowClock ground="page">
      <SlidingHeader header={header} pointerEvents="box-none" style={styles.header}>
        <MainTabHeader
          title="Home"
          hasBack={search !== null}
          search={{ placeholder: 'Search All', ...box, onChange: type }}
          middle={
            search ? undefined : (
              <>
                <FeedTabs chosen={tab} onChoose={chooseTab} />
                <Shortcuts />
              </>
            )
          }
        />
        <View style={styles.panel}>
          {search ? <SearchChips chosen={search.kind} onChoose={narrow} /> : <ShareBox />}
        </View>
      </SlidingHeader>
      <View style={styles.lists}>
        {(['forYou', 'following'] as const).map((name) => (
          <Kept key={name} visible={!search && tab === name} startsLate>
            <FeedList ref={feeds[name]} tab={name} topInset={topInset} onScroll={header.onScroll} />
          </Kept>
        ))}
        {search && (
          <SearchResults search={search} onLeave={leaveSearch} topInset={topInset} onScroll={header.onScroll} />
        )}
      </View>
    </BelowClock>
  )
}

/** Others may have changed what the feed goes by: where the user lives, and how many they follow. */
function useFreshProfile() {
  const dispatch = useAppDispatch()
  const user_id = useUser()?.user_id
  useFocusEffect(
    useCallback(() => {
      if (user_id) return whenIdle(() => void dispatch(refreshUser({ background: true })))
    }, [dispatch, user_id]),
  )
}

/** How far the panel's shadow reaches. It is part of the header, so that none of it stays when that slides away. */
const shadow = 10

const styles = StyleSheet.create({
  header: { paddingBottom: shadow, backgroundColor: 'transparent' },
  panel: {
    paddingTop: 14,
    paddingBottom: 18,
    borderBottomLeftRadius: radii.sheet,
    borderBottomRightRadius: radii.sheet,
    backgroundColor: colors.surface,
    boxShadow: '0 2px 8px rgba(18, 18, 18, 0.08)',
  },
  lists: { flex: 1 },
  arriving: { paddingTop: 173 },
})

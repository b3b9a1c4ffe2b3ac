import { useEffect, useEffectEvent, useRef, useState, type ReactElement } from 'react'
import { StyleSheet } from 'react-native'
import { ListenerNames } from '@/core/signals/channels'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { MainTabHeader } from '@/features/header/MainTabHeader'
import { useCreate } from '@/features/header/useCreate'
import { PostCard } from '@/features/posts/PostCard'
import { PostCardSkeleton } from '@/features/posts/PostCardSkeleton'
import type { Post } from '@/features/posts/types'
import { communityKind } from '@/features/sharing/communityKind'
import { readJoined } from '@/features/sharing/readCommunity'
import { getMyCommunities } from '@/features/sharing/requests'
import type { ScreenProps } from '@/navigation/routes'
import { useScreenAhead } from '@/navigation/useScreenAhead'
import { BelowClock } from '@/toolkit/lists/BelowClock'
import { List, type ListContent, type ListRef } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { SlidingHeader } from '@/toolkit/lists/SlidingHeader'
import { useSlidingHeader } from '@/toolkit/lists/useSlidingHeader'
import { useFocusedListener } from '@/toolkit/screens/useFocusedListener'
import { AppImages } from '@/toolkit/theme/images'
import { Column } from '@/toolkit/ui/layout/Box'
import { Kept } from '@/toolkit/ui/layout/Kept'
import { TabRow } from '@/toolkit/ui/layout/TabRow'
import { allCategories, CategoryChips } from '../parts/CategoryChips'
import { FirstCommunity } from '../parts/FirstCommunity'
import { getAllPostList } from '../requests'
import { useMayFound } from '../useMayFound'
import { useSharedPosts } from '../useSharedPosts'
import { JoinedRow } from './JoinedRow'

const tabs = [
  { label: 'My Communities', value: 'own' },
  { label: 'Explore', value: 'all' },
] as const

type Tab = (typeof tabs)[number]['value']

/** What people share into their communities, and into those that can be discovered. */
export default function CommunityHome(props: ScreenProps<'CommunityList'>) {
  return useLoginGate() && <Home {...props} />
}

function Home({ route: { params }, navigation }: ScreenProps<'CommunityList'>) {
  useScreenAhead('CommunitiesView')
  const create = useCreate()
  const settings = useMayFound()
  const [tab, setTab] = useState<Tab>('own')
  const [category_id, setCategory] = useState(allCategories)
  const header = useSlidingHeader(152)

  // Each opening that carries a choice is followed, the same choice again too.
  const [followed, setFollowed] = useState<typeof params>()
  const hasChoice = !!(params?.category_id || params?.tabScreen)
  if (params !== followed) {
    setFollowed(params)
    if (params?.category_id) setCategory(params.category_id)
    if (hasChoice) setTab('all')
  }
  useEffect(() => {
    // The next opening adds its parameters to these.
    if (hasChoice) navigation.setParams({ tabScreen: undefined, category_id: undefined })
  }, [hasChoice, navigation])

  // Another list may be at its top, where a header that has slid away would leave a gap.
  const showHeader = useEffectEvent(() => header.show())
  useEffect(() => showHeader(), [tab, category_id])
  useFocusedListener(ListenerNames.TABS.SCROLL_TO_TOP, () => header.show())

  const search = () =>
    tab === 'own'
      ? navigation.navigate('CommunitySearch', { startsInField: true })
      : navigation.navigate('ExploreView', { type: '1', startsInField: true })

  return (
    <BelowClock>
      <SlidingHeader header={header}>
        <MainTabHeader
          title="Community"
          search={{ label: 'Search for a Community', onPress: search }}
          action={
            settings.mayFound ? { label: 'Create Community', onPress: () => create('CommunityCategory') } : undefined
          }
        />
        <Column gap={6} style={styles.controls}>
          <TabRow items={tabs} value={tab} onChange={setTab} />
          {tab === 'all' && (
            <CategoryChips
              value={category_id}
              onChange={setCategory}
              onChoose={() => navigation.navigate('CommunityCategory', { isFromExploreList: true })}
            />
          )}
        </Column>
      </SlidingHeader>
      <Column fill>
        <Kept startsLate visible={tab === 'own'}>
          <OwnPosts isShown={tab === 'own'} header={header} onReload={settings.reload} />
        </Kept>
        <Kept startsLate visible={tab === 'all'}>
          <AllPosts isShown={tab === 'all'} header={header} onReload={settings.reload} category_id={category_id} />
        </Kept>
      </Column>
    </BelowClock>
  )
}

interface TabProps {
  isShown: boolean
  header: Pick<ReturnType<typeof useSlidingHeader>, 'height' | 'onScroll'>
  /** The user has pulled the list down. */
  onReload: () => void
}

function OwnPosts(props: TabProps) {
  const joined = useList({
    key: 'joined',
    kind: communityKind,
    loadPage: (page) => getMyCommunities({ type: '0', page }),
    read: readJoined,
    only: ({ membership }) => membership === 'member',
    followsPushes: true,
  })
  const posts = useSharedPosts(
    'shared with me',
    (query) => getAllPostList({ ...query, type: '0', category_id: allCategories }),
    { followsPushes: true },
  )
  const reload = () => {
    joined.reload()
    posts.reload()
    props.onReload()
  }

  if (joined.state === 'done' && !joined.rows.length) {
    return <FirstCommunity list={{ ...joined, reload }} topInset={props.header.height} />
  }
  return <Posts {...props} list={{ ...posts, reload }} above={<JoinedRow list={joined} />} />
}

function AllPosts({ category_id, ...props }: TabProps & { category_id: string }) {
  const posts = useSharedPosts(`shared in ${category_id}`, (query) =>
    getAllPostList({ ...query, type: '1', category_id }),
  )
  const reload = () => {
    posts.reload()
    props.onReload()
  }
  return <Posts key={category_id} {...props} list={{ ...posts, reload }} />
}

function Posts({
  isShown,
  header,
  list,
  above,
}: Omit<TabProps, 'onReload'> & { list: ListContent<Post>; above?: ReactElement }) {
  const ref = useRef<ListRef>(null)
  useFocusedListener(ListenerNames.TABS.SCROLL_TO_TOP, () => {
    if (isShown) ref.current?.scrollToTop()
  })
  return (
    <List
      ref={ref}
      layout="cards"
      list={list}
      header={above}
      topInset={header.height}
      onScroll={(event) => isShown && header.onScroll(event)}
      empty={{ picture: AppImages.noCommunities, text: 'No Communities Post data found' }}
      skeleton={<PostCardSkeleton />}
    >
      {(post) => <PostCard post={post} variant="community" />}
    </List>
  )
}

const styles = StyleSheet.create({
  controls: { paddingTop: 2, paddingBottom: 8 },
})

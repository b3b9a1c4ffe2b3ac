import { useState } from 'react'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { PostCard } from '@/features/posts/PostCard'
import { PostCardSkeleton } from '@/features/posts/PostCardSkeleton'
import { communityKind } from '@/features/sharing/communityKind'
import { readCommunity } from '@/features/sharing/readCommunity'
import { getMyCommunities } from '@/features/sharing/requests'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { useSearch } from '@/toolkit/lists/useSearch'
import { AppImages } from '@/toolkit/theme/images'
import { edge } from '@/toolkit/theme/tokens'
import { SearchField } from '@/toolkit/ui/fields/SearchField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { TabRow } from '@/toolkit/ui/layout/TabRow'
import { CommunityRow } from '../CommunityRow'
import { CommunityRowSkeletons } from '../CommunityRowSkeletons'
import { getAllPostList } from '../requests'
import { useSharedPosts } from '../useSharedPosts'

const tabs = [
  { label: 'Community', value: 'communities' },
  { label: 'Community Posts', value: 'posts' },
] as const

/** Communities and what is shared into them, found by the same word. */
export default function Groups(_: ScreenProps<'Groups'>) {
  const user = useLoginGate()
  const [tab, setTab] = useState<(typeof tabs)[number]['value']>('communities')
  const { keyword, round, box, takeWords } = useSearch()
  const show = (chosen: typeof tab) => {
    setTab(chosen)
    takeWords()
  }
  const Found = tab === 'communities' ? FoundCommunities : FoundPosts
  return (
    <Column fill ground="surface">
      <HeaderBar title="Communities" />
      <Column gap={10} padY={10}>
        <Row padX={edge}>
          <SearchField placeholder="Search .." {...box} />
        </Row>
        <TabRow items={tabs} value={tab} onChange={show} />
      </Column>
      {user && <Found key={`${round} ${keyword}`} keyword={keyword} />}
    </Column>
  )
}

function FoundCommunities({ keyword }: { keyword: string }) {
  const list = useList({
    key: `groups ${keyword}`,
    kind: communityKind,
    loadPage: (page) => getMyCommunities({ type: '1', page, keyword, category_id: '0' }),
    read: readCommunity,
  })
  return (
    <List
      layout="cards"
      list={list}
      empty={{ picture: AppImages.noCommunities, text: 'No Communities data found' }}
      skeleton={<CommunityRowSkeletons />}
    >
      {(community) => <CommunityRow community={community} />}
    </List>
  )
}

function FoundPosts({ keyword }: { keyword: string }) {
  const list = useSharedPosts(`shared, by word ${keyword}`, (query) => getAllPostList({ ...query, type: '1', keyword }))
  return (
    <List
      layout="cards"
      list={list}
      empty={{ picture: AppImages.noCommunities, text: 'No Communities Post data found' }}
      skeleton={<PostCardSkeleton />}
    >
      {(post) => <PostCard post={post} variant="community" />}
    </List>
  )
}

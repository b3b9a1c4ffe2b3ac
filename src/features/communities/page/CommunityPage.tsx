import { useNavigation } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { useWindowDimensions, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import { useAppSelector, useUser } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { PostCard } from '@/features/posts/PostCard'
import { PostCardSkeleton } from '@/features/posts/PostCardSkeleton'
import type { Post } from '@/features/posts/types'
import { communityKind } from '@/features/sharing/communityKind'
import type { SharePostType } from '@/features/sharing/types'
import type { ScreenProps } from '@/navigation/routes'
import { List, type ListContent, type ListRef } from '@/toolkit/lists/List'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useDetail } from '@/toolkit/screens/useDetail'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { PicturePage } from '@/toolkit/ui/layout/PicturePage'
import { communityDetails } from '../communityDetails'
import { getCommunityMember, getTypeWisePostData } from '../requests'
import type { CommunityDetails, Member } from '../types'
import { useJoin } from '../useJoin'
import { useSharedPosts } from '../useSharedPosts'
import { CommunityHead } from './CommunityHead'
import { CommunityLoading } from './CommunityLoading'
import { KindChips } from './KindChips'
import { StickyHead } from './StickyHead'

/** One community, with what was shared into it. */
export default function CommunityPage({ route }: ScreenProps<'CommunitiesView'>) {
  const { communityId, isEdit } = route.params
  const user = useLoginGate('above')
  return user && <Page community_id={communityId} isEdit={!!isEdit} />
}

/** Whoever waits to be let in hears of it by a push, and then sees more. */
const fresh = { reloadsOnReturn: true, followsPushes: true }

function Page({ community_id, isEdit }: { community_id: string; isEdit: boolean }) {
  const [kind, setKind] = useState<SharePostType>('1')
  const detail = useDetail(communityDetails, community_id, fresh)
  const list = useSharedPosts(
    `${community_id} ${kind}`,
    (query) => getTypeWisePostData({ ...query, community_id, type: kind }),
    fresh,
  )
  // Whoever joins or leaves changes its members.
  const version = useAppSelector((state) => state.records.changedAt[communityKind.name])
  const members = useRequest(() => getCommunityMember({ community_id }), community_id, { version, ...fresh })
  const community = detail.data
  if (!community) {
    return (
      <Column fill ground="surface">
        <HeaderBar title={detail.preview?.name ?? 'Community'} hasLongTitle />
        <RecordPlaceholder request={detail} skeleton={<CommunityLoading />} />
      </Column>
    )
  }
  const reload = () => {
    detail.reload()
    members.reload()
    list.reload()
  }
  return (
    <Content
      community={community}
      members={members.data}
      kind={kind}
      onKind={setKind}
      list={{ ...list, reload }}
      isEdit={isEdit}
    />
  )
}

interface ContentProps {
  community: CommunityDetails
  /** Null until they have arrived. */
  members: Member[] | null
  kind: SharePostType
  onKind: (kind: SharePostType) => void
  list: ListContent<Post>
  isEdit: boolean
}

function Content({ community, members, kind, onKind, list, isEdit }: ContentProps) {
  const { id, founderId } = community
  const isOwn = useUser()?.user_id === founderId
  const join = useJoin(community, { keepsAnswers: true })

  const mark = useWindowDimensions().height / 4
  const [isPastMark, setPastMark] = useState(false)
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setPastMark(nativeEvent.contentOffset.y >= mark)

  const rows = useRef<ListRef>(null)
  const heights = useRef({ head: 0, sticky: 0 })
  /** From further down, the first row of the other kind comes up to the head that stays. */
  const choose = (next: SharePostType) => {
    onKind(next)
    const { head, sticky } = heights.current
    if (isPastMark) rows.current?.scrollToOffset({ offset: head - sticky, animated: false })
  }

  const head = { community, members, join: isOwn ? undefined : join }
  const chips = <KindChips community={community} kind={kind} onChange={choose} join={head.join} />
  return (
    <PicturePage>
      <List
        ref={rows}
        layout="cards"
        list={list}
        onScroll={follow}
        header={
          <View onLayout={({ nativeEvent }) => (heights.current.head = nativeEvent.layout.height)}>
            <CommunityHead {...head} isCovered={isPastMark}>
              {chips}
            </CommunityHead>
          </View>
        }
        empty={{ icon: 'message', text: 'No data found' }}
        skeleton={<PostCardSkeleton cards={2} />}
      >
        {(post) => <PostCard post={post} variant="community" />}
      </List>
      {isPastMark && (
        <StickyHead {...head} onHeight={(height) => (heights.current.sticky = height)}>
          {chips}
        </StickyHead>
      )}
      {isOwn && isEdit && <OwnerBar community_id={id} />}
      {join.dialog}
    </PicturePage>
  )
}

function OwnerBar({ community_id }: { community_id: string }) {
  const navigation = useNavigation()
  return (
    <BottomBar>
      <AppButton
        fill
        kind="secondary"
        label="Analytic"
        onPress={() => navigation.navigate('CommunityAnalytic', { communityId: community_id })}
      />
      <AppButton
        fill
        label="Edit"
        onPress={() => navigation.navigate('CommunityCategory', { isEdit: true, Community_id: community_id })}
      />
    </BottomBar>
  )
}

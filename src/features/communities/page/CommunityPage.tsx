import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { useWindowDimensions, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import { useUser } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { PostCard } from '@/features/posts/PostCard'
import { PostCardSkeleton } from '@/features/posts/PostCardSkeleton'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { useBack } from '@/toolkit/back/useBack'
import { List } from '@/toolkit/lists/List'
import { RecordPlaceholder } from '@/toolkit/screens/RecordPlaceholder'
import { useDetail } from '@/toolkit/screens/useDetail'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { hidden } from '@/toolkit/ui/layout/Kept'
import { communityDetails } from '../communityDetails'
import { getCommunityMember, getTypeWisePostData } from '../requests'
import type { CommunityDetails, MemberRecord } from '../types'
import { useJoin } from '../useJoin'
import { useSharedPosts } from '../useSharedPosts'
import { CommunityHead } from './CommunityHead'
import { KindChips, type SharedKindCode } from './KindChips'
import { StickyHead } from './StickyHead'

/** One community, with what was shared into it. */
export default function CommunityPage({ route }: ScreenProps<'CommunitiesView'>) {
  const { communityId, isEdit, isFromMyCommunity } = route.params
  const user = useLoginGate('above')
  // The page opens in its tab, which is not where it was opened from.
  useBack(() => RootNavigation.navigate('MyCommunity'), { when: !!isFromMyCommunity })
  return user && <Page community_id={communityId} isEdit={!!isEdit} />
}

function Page({ community_id, isEdit }: { community_id: string; isEdit: boolean }) {
  const detail = useDetail(communityDetails, community_id)
  const members = useRequest(() => getCommunityMember({ community_id }), community_id, { reloadsOnReturn: true })
  const community = detail.data
  if (!community) {
    return (
      <Column fill ground="surface">
        <HeaderBar title={detail.preview?.group_name ?? ''} hasLongTitle />
        <RecordPlaceholder request={detail} />
      </Column>
    )
  }
  const reload = () => {
    detail.reload()
    members.reload()
  }
  return <Content community={community} members={members.data} isEdit={isEdit} onReload={reload} />
}

interface ContentProps {
  community: CommunityDetails
  /** Null until they have arrived. */
  members: MemberRecord[] | null
  isEdit: boolean
  onReload: () => void
}

function Content({ community, members, isEdit, onReload }: ContentProps) {
  const { id, create_by } = community
  const navigation = useNavigation()
  const isOwn = useUser()?.user_id === create_by
  const join = useJoin(community, { keepsAnswers: true })
  const [kind, setKind] = useState<SharedKindCode>('1')
  const list = useSharedPosts(`${id} ${kind}`, (query) =>
    getTypeWisePostData({ ...query, community_id: id, type: kind }),
  )
  const reload = () => {
    list.reload()
    onReload()
  }

  // What sticks is drawn over the list, whose own length never changes: so nothing can pull the page back.
  const mark = useWindowDimensions().height / 4
  const [isPastMark, setPastMark] = useState(false)
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setPastMark(nativeEvent.contentOffset.y >= mark)

  const head = { community, members, join: isOwn ? undefined : join }
  const chips = <KindChips community={community} kind={kind} onChange={setKind} join={head.join} />
  return (
    <Column fill ground="surface">
      <List
        layout="cards"
        list={{ ...list, reload }}
        onScroll={follow}
        header={
          <View aria-hidden={isPastMark} pointerEvents={isPastMark ? 'none' : 'auto'} style={isPastMark && hidden}>
            <CommunityHead {...head} />
            {chips}
          </View>
        }
        empty={{ icon: 'message', text: 'No data found' }}
        skeleton={<PostCardSkeleton cards={2} />}
      >
        {(post) => <PostCard post={post} variant="community" />}
      </List>
      {isPastMark && <StickyHead {...head}>{chips}</StickyHead>}
      {isOwn && isEdit && (
        <BottomBar>
          <AppButton
            fill
            kind="secondary"
            label="Analytic"
            onPress={() => navigation.navigate('CommunityAnalytic', { communityId: id })}
          />
          <AppButton
            fill
            label="Edit"
            onPress={() => navigation.navigate('CommunityCategory', { isEdit: true, Community_id: id })}
          />
        </BottomBar>
      )}
      {join.dialog}
    </Column>
  )
}

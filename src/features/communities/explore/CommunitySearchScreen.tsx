import { useLoginGate } from '@/features/accounts/useLoginGate'
import { communityKind } from '@/features/sharing/communityKind'
import { readJoined } from '@/features/sharing/readCommunity'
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
import { CommunityRow } from '../CommunityRow'
import { FirstCommunity } from '../parts/FirstCommunity'

/** The communities that the user has joined, with their links and codes. */
export default function CommunitySearchScreen({ route: { params } }: ScreenProps<'CommunitySearch'>) {
  const user = useLoginGate()
  const { keyword, round, box } = useSearch(params?.searchData)
  const list = useList({
    key: user && `joined, by word ${round} ${keyword}`,
    kind: communityKind,
    loadPage: (page) => getMyCommunities({ type: '0', page, keyword }),
    read: readJoined,
    only: ({ membership }) => membership === 'member',
  })
  const hasNone = !keyword && list.state === 'done' && !list.rows.length

  return (
    <Column fill ground="surface">
      <HeaderBar title="Communities you’ve Joined" hasLongTitle />
      <Row padX={edge} padY={10}>
        <SearchField
          placeholder="Search .."
          autoFocus={params?.startsInField}
          {...box}
          // Whoever has joined none is still told that, whatever they look for.
          onSubmit={hasNone ? undefined : box.onSubmit}
        />
      </Row>
      {hasNone ? (
        <FirstCommunity list={list} />
      ) : (
        <List
          key={`${round} ${keyword}`}
          layout="cards"
          list={list}
          empty={{ picture: AppImages.noResults, text: `We couldn't find anything to show for ${keyword}` }}
        >
          {(community) => <CommunityRow isJoined community={community} />}
        </List>
      )}
    </Column>
  )
}

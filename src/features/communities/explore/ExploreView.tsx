import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { communityKind } from '@/features/sharing/communityKind'
import { readCommunity } from '@/features/sharing/readCommunity'
import { getMyCommunities } from '@/features/sharing/requests'
import type { ScreenProps } from '@/navigation/routes'
import { BelowClock } from '@/toolkit/lists/BelowClock'
import { List } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { useSearch } from '@/toolkit/lists/useSearch'
import { SlidingHeader } from '@/toolkit/lists/SlidingHeader'
import { useSlidingHeader } from '@/toolkit/lists/useSlidingHeader'
import { useReturn } from '@/toolkit/screens/useReturn'
import { AppImages } from '@/toolkit/theme/images'
import { edge } from '@/toolkit/theme/tokens'
import { SearchField } from '@/toolkit/ui/fields/SearchField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { CommunityRow } from '../CommunityRow'
import { CommunityRowSkeletons } from '../CommunityRowSkeletons'
import { allCategories, CategoryChips } from '../parts/CategoryChips'

/** All communities for the place where the user lives, to search and to join. */
export default function ExploreView({ route: { params } }: ScreenProps<'ExploreView'>) {
  const user = useLoginGate()
  const navigation = useNavigation()
  const { keyword, round, box, takeWords } = useSearch(params?.searchData)
  const opened = params?.category_id ?? allCategories
  const [category_id, setCategory] = useState(opened)
  const header = useSlidingHeader(160)

  // Whoever returns from a community begins with all of them again, or with what they have just chosen.
  useReturn(() => setCategory(opened))
  const narrow = (id: string) => {
    setCategory(id)
    takeWords()
  }

  const key = JSON.stringify([keyword, category_id, round])
  const list = useList({
    key: user && `explore ${key}`,
    kind: communityKind,
    loadPage: (page) => getMyCommunities({ type: '1', page, keyword, category_id }),
    read: readCommunity,
    reloadsOnReturn: true,
    followsPushes: true,
  })
  const showHeader = useEffectEvent(() => header.show())
  useEffect(() => showHeader(), [key])

  return (
    <BelowClock>
      <SlidingHeader header={header}>
        <HeaderBar title="Communities" />
        <Column gap={10} padY={10}>
          <Row padX={edge}>
            <SearchField placeholder="Search for a community" autoFocus={params?.startsInField} {...box} />
          </Row>
          <CategoryChips
            value={category_id}
            onChange={narrow}
            onChoose={() => navigation.navigate('CommunityCategory', { isFromExploreView: true })}
          />
        </Column>
      </SlidingHeader>
      <List
        key={key}
        layout="cards"
        list={list}
        topInset={header.height}
        onScroll={header.onScroll}
        empty={{ picture: AppImages.noCommunities, text: 'No search data found' }}
        skeleton={<CommunityRowSkeletons />}
      >
        {(community) => <CommunityRow community={community} />}
      </List>
    </BelowClock>
  )
}

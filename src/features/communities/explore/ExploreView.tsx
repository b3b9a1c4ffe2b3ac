import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { searchWords } from '@/features/header/rules/searchWords'
import { communities } from '@/features/sharing/communities'
import { getMyCommunities } from '@/features/sharing/requests'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { useSlidingHeader } from '@/toolkit/lists/useSlidingHeader'
import { AppImages } from '@/toolkit/theme/images'
import { colors, edge } from '@/toolkit/theme/tokens'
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
  const [typed, setTyped] = useState(params?.searchData ?? '')
  const [search, setSearch] = useState({ keyword: searchWords(typed), round: 0 })
  const [category_id, setCategory] = useState(allCategories)
  const header = useSlidingHeader(160)

  // Whoever returns from a community begins with all of them again, or with what they have just chosen. An effect would
  // come too late: the list would first load again as it was left.
  const isFocused = useIsFocused()
  const [wasFocused, setWasFocused] = useState(false)
  if (isFocused !== wasFocused) {
    setWasFocused(isFocused)
    if (isFocused) setCategory(params?.category_id ?? allCategories)
  }

  const { keyword, round } = search
  const key = JSON.stringify([keyword, category_id, round])
  const list = useList({
    key: user && `explore ${key}`,
    kind: communities,
    load: (page) => getMyCommunities({ type: '1', page, keyword, category_id }),
    read: (row) => row,
    pageSize: 20,
    reloadsOnReturn: true,
  })
  const showHeader = useEffectEvent(() => header.show())
  useEffect(() => showHeader(), [key])

  return (
    <Column fill ground="surface" style={styles.screen}>
      <Animated.View {...header.props} style={[header.style, styles.header]}>
        <HeaderBar title="Communities" />
        <Column gap={10} padY={10}>
          <Row padX={edge}>
            <SearchField
              placeholder="Search for a community"
              value={typed}
              onChange={setTyped}
              onSubmit={() => setSearch({ keyword: searchWords(typed), round: round + 1 })}
            />
          </Row>
          <CategoryChips
            value={category_id}
            onChange={setCategory}
            onChoose={() => navigation.navigate('CommunityCategory', { isFromExploreView: true })}
          />
        </Column>
      </Animated.View>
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
    </Column>
  )
}

const styles = StyleSheet.create({
  screen: { overflow: 'hidden' },
  // Comes first for the keyboard and screen readers, and is still drawn over the list.
  header: { zIndex: 1, backgroundColor: colors.surface },
})

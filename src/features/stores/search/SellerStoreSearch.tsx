import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet } from 'react-native'
import { fetchSettings } from '@/core/session/settingsSlice'
import { ListenerNames } from '@/core/signals/channels'
import { useAppDispatch } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { MainTabHeader } from '@/features/header/MainTabHeader'
import { useStartCreating } from '@/features/header/useStartCreating'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { useScreenAhead } from '@/navigation/useScreenAhead'
import { useBack } from '@/toolkit/back/useBack'
import { BelowClock } from '@/toolkit/lists/BelowClock'
import { SlidingHeader } from '@/toolkit/lists/SlidingHeader'
import { useSlidingHeader } from '@/toolkit/lists/useSlidingHeader'
import { sendClick } from '@/toolkit/outside/sendClick'
import { useFocusedListener } from '@/toolkit/screens/useFocusedListener'
import { colors, edge } from '@/toolkit/theme/tokens'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Kept } from '@/toolkit/ui/layout/Kept'
import { LineTabs } from '@/toolkit/ui/layout/LineTabs'
import { PageList, type PageTab } from './PageList'
import { usePageSearch } from './usePageSearch'

const tabs: { value: PageTab; label: string; line: number }[] = [
  { value: 'all', label: 'All', line: 24 },
  { value: 'creator', label: 'Creator', line: 56 },
  { value: 'business', label: 'Business', line: 64 },
  { value: 'following', label: 'Following', line: 70 },
]

/** The businesses and creators nearby, and those whom the user follows. */
export default function SellerStoreSearch(props: ScreenProps<'SellerStoreSearch'>) {
  return useLoginGate() && <Pages {...props} />
}

function Pages({ navigation, route: { params } }: ScreenProps<'SellerStoreSearch'>) {
  useScreenAhead('SellerProductsList')
  const dispatch = useAppDispatch()
  const startCreating = useStartCreating()
  const header = useSlidingHeader(128)
  const [tab, setTab] = useState<PageTab>('all')
  const [reloads, setReloads] = useState(0)
  const { query, ...search } = usePageSearch(params, () => setTab('all'))

  // On the route, the category would wait for whoever logs in next.
  const hasPicked = params?.category_id !== undefined
  useEffect(() => {
    if (hasPicked) navigation.setParams({ category_id: undefined, category_name: undefined })
  }, [hasPicked, navigation])

  // The cards go by them.
  const loadSettings = useCallback(() => void dispatch(fetchSettings()), [dispatch])
  useFocusEffect(loadSettings)

  const showHeader = useEffectEvent(() => header.show())
  useEffect(() => showHeader(), [tab, query.keyword, query.round])

  const leaveSearch = () => {
    search.end()
    setTab('all')
  }
  useBack(leaveSearch, { when: search.isSearch })
  useFocusedListener(ListenerNames.TABS.SCROLL_TO_TOP, () => {
    header.show()
    if (search.isSearch) leaveSearch()
  })

  const reload = () => {
    loadSettings()
    setReloads((count) => count + 1)
  }
  const chooseTab = (next: PageTab) => {
    setTab(next)
    if (search.hasNewWords) search.takeWords()
    else if (next === tab) reload()
  }
  const pull = () => {
    if (tab !== 'creator') search.dropCategory()
    reload()
  }

  const createPage = () =>
    startCreating(() => {
      void dispatch(sendClick('business', 'create'))
      RootNavigation.push('AddBussiness')
    })

  return (
    <BelowClock>
      <SlidingHeader header={header}>
        <MainTabHeader
          title="Pages"
          hasBack={search.isSearch}
          search={{ placeholder: 'Search for pages', ...search.box }}
          action={{ label: 'Create Page', onPress: createPage }}
        />
        <Row gap={8} style={styles.tabs}>
          <IconButton
            icon="layout-grid"
            size={20}
            label="Categories"
            onPress={() => navigation.navigate('SearchStoreCategoryScreen')}
          />
          <LineTabs items={tabs} value={tab} onChange={chooseTab} />
        </Row>
      </SlidingHeader>
      <Column fill>
        {tabs.map(({ value }) => (
          <Kept key={value} visible={value === tab} startsLate>
            <PageList
              tab={value}
              query={query}
              reloads={reloads}
              onPull={pull}
              topInset={header.height}
              onScroll={header.onScroll}
            />
          </Kept>
        ))}
      </Column>
    </BelowClock>
  )
}

const styles = StyleSheet.create({
  tabs: { paddingLeft: edge, borderBottomWidth: 1, borderBottomColor: colors.hairline },
})

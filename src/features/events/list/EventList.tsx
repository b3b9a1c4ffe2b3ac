import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { ListenerNames } from '@/core/signals/channels'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { MainTabHeader } from '@/features/header/MainTabHeader'
import { useStartCreating } from '@/features/header/useStartCreating'
import { useStartNew } from '@/features/header/useStartNew'
import type { ScreenProps } from '@/navigation/routes'
import { useSlidingHeader } from '@/toolkit/lists/useSlidingHeader'
import { useFocusedListener } from '@/toolkit/screens/useFocusedListener'
import { colors } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { TabRow } from '@/toolkit/ui/layout/TabRow'
import { EventFilters } from './EventFilters'
import { noFilter, TABS, type EventFilter, type TabTitle } from './eventQuery'
import { EventTabList } from './EventTabList'

const { SCROLL_TO_TOP_HOME } = ListenerNames.EventListListenersType

/** The text in a tab's search box, and what its list was last asked for. */
interface Search {
  text: string
  keyword: string
  round: number
}

const noSearch: Search = { text: '', keyword: '', round: 0 }
const noSearches: Record<TabTitle, Search> = { ALL: noSearch, GOING: noSearch, SAVED: noSearch, PAST: noSearch }

/** The events around the user, and those that they have chosen. */
export default function EventList(_: ScreenProps<'eventlist'>) {
  return useLoginGate() && <Lists />
}

function Lists() {
  const startCreating = useStartCreating()
  const startNew = useStartNew()
  const header = useSlidingHeader(190)
  const [current, setCurrent] = useState<TabTitle>('ALL')
  const [filter, setFilter] = useState(noFilter)
  const [searches, setSearches] = useState(noSearches)
  const [reloads, setReloads] = useState(0)

  // What is shown then starts at the top, where a header that has slid away would leave a gap.
  const showHeader = useEffectEvent(() => header.show())
  const { text, round } = searches[current]
  useEffect(() => showHeader(), [current, filter, round])
  useFocusedListener(SCROLL_TO_TOP_HOME, () => header.show())

  const changeSearch = (changes: Partial<Search>) =>
    setSearches((before) => ({ ...before, [current]: { ...before[current], ...changes } }))

  /** A filter takes the place of a search, whose words stay in the box. */
  const narrow = (changes: Partial<EventFilter>) => {
    setFilter((before) => ({ ...before, ...changes }))
    setSearches((before) => {
      const after = { ...before }
      for (const { title } of TABS) after[title] = { ...before[title], keyword: '' }
      return after
    })
  }

  const reload = () => {
    setSearches(noSearches)
    setReloads((count) => count + 1)
  }

  return (
    <Column fill ground="surface" style={styles.screen}>
      <Animated.View {...header.props} style={[header.style, styles.header]}>
        <MainTabHeader
          title="Event"
          search={{
            placeholder: 'Search Event',
            value: text,
            onChange: (typed) => changeSearch({ text: typed }),
            onSearch: (keyword) => changeSearch({ text: keyword, keyword, round: round + 1 }),
          }}
          action={{ label: 'Craft Event', onPress: () => startCreating(() => startNew('event')) }}
        />
        <Column gap={2} style={styles.controls}>
          <TabRow
            items={TABS.map(({ title }) => ({ label: title, value: title }))}
            value={current}
            onChange={setCurrent}
          />
          <EventFilters filter={filter} onChange={narrow} />
        </Column>
      </Animated.View>
      <Column fill>
        {TABS.map((tab) => (
          <EventTabList
            key={tab.title}
            tab={tab}
            isCurrent={tab.title === current}
            filter={filter}
            search={searches[tab.title]}
            reloads={reloads}
            onReload={reload}
            headerHeight={header.height}
            onScroll={header.onScroll}
          />
        ))}
      </Column>
    </Column>
  )
}

const styles = StyleSheet.create({
  screen: { overflow: 'hidden' },
  // Comes first for the keyboard and screen readers, and is still drawn over the lists.
  header: { zIndex: 1, backgroundColor: colors.surface },
  controls: { paddingTop: 2, paddingBottom: 8 },
})

import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { ListenerNames } from '@/core/signals/channels'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { MainTabHeader } from '@/features/header/MainTabHeader'
import { useCreate } from '@/features/header/useCreate'
import type { ScreenProps } from '@/navigation/routes'
import { useScreenAhead } from '@/navigation/useScreenAhead'
import { BelowClock } from '@/toolkit/lists/BelowClock'
import { useSearch } from '@/toolkit/lists/useSearch'
import { SlidingHeader } from '@/toolkit/lists/SlidingHeader'
import { useSlidingHeader } from '@/toolkit/lists/useSlidingHeader'
import { useFocusedListener } from '@/toolkit/screens/useFocusedListener'
import { useIsShown } from '@/toolkit/screens/useIsShown'
import { useReturn } from '@/toolkit/screens/useReturn'
import { Column } from '@/toolkit/ui/layout/Box'
import { TabRow } from '@/toolkit/ui/layout/TabRow'
import { EventFilters } from './EventFilters'
import { noFilter, TABS, type EventFilter, type TabTitle } from './eventQuery'
import { EventTabList } from './EventTabList'

const { SCROLL_TO_TOP } = ListenerNames.TABS

/** The events around the user, and those that they have chosen. */
export default function EventList(_: ScreenProps<'eventlist'>) {
  return useLoginGate() && <Lists />
}

function Lists() {
  useScreenAhead('eventdetails')
  const create = useCreate()
  const header = useSlidingHeader(190)
  const [current, setCurrent] = useState<TabTitle>('ALL')
  const [filter, setFilter] = useState(noFilter)
  // Each tab has a search of its own, and they share one box.
  const searches = { ALL: useSearch(), GOING: useSearch(), SAVED: useSearch(), PAST: useSearch() }
  const { box, round } = searches[current]
  const [reloads, setReloads] = useState(0)
  const loadAgain = () => setReloads((count) => count + 1)

  // What is shown then starts at the top, where a header that has slid away would leave a gap.
  const showHeader = useEffectEvent(() => header.show())
  useEffect(() => showHeader(), [current, filter, round])
  useFocusedListener(SCROLL_TO_TOP, () => header.show())

  /** A filter takes the place of a search. Choosing the same again loads the lists anew. */
  const narrow = (changes: Partial<EventFilter>) => {
    setFilter((before) => ({ ...before, ...changes }))
    for (const search of Object.values(searches)) search.showAll()
    loadAgain()
  }

  const reload = () => {
    for (const search of Object.values(searches)) search.end()
    loadAgain()
  }

  useReturn(() => {
    searches.ALL.end()
    searches[current].end()
  })
  // Whoever has found nothing at all may find something on their return.
  const isShown = useIsShown()
  const empty = useRef(new Set<TabTitle>())
  const arrive = useEffectEvent(() => {
    if (empty.current.size === TABS.length) loadAgain()
  })
  useEffect(() => {
    if (isShown) arrive()
  }, [isShown])

  return (
    <BelowClock>
      <SlidingHeader header={header}>
        <MainTabHeader
          title="Event"
          search={{ placeholder: 'Search Event', ...box }}
          action={{ label: 'Craft Event', onPress: () => create('CreateEventPage') }}
        />
        <Column gap={2} style={styles.controls}>
          <TabRow
            items={TABS.map(({ title }) => ({ label: title, value: title }))}
            value={current}
            onChange={setCurrent}
          />
          <EventFilters filter={filter} onChange={narrow} />
        </Column>
      </SlidingHeader>
      <Column fill>
        {TABS.map((tab) => (
          <EventTabList
            key={tab.title}
            tab={tab}
            isCurrent={tab.title === current}
            filter={filter}
            search={searches[tab.title]}
            reloads={reloads}
            onEmpty={(isEmpty) => void (isEmpty ? empty.current.add(tab.title) : empty.current.delete(tab.title))}
            onReload={reload}
            headerHeight={header.height}
            onScroll={header.onScroll}
          />
        ))}
      </Column>
    </BelowClock>
  )
}

const styles = StyleSheet.create({
  controls: { paddingTop: 2, paddingBottom: 8 },
})

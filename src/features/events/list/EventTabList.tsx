import { memo, useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { ListenerNames } from '@/core/signals/channels'
import { useAppSelector } from '@/core/store/hooks'
import { List, type ListRef } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import type { Search } from '@/toolkit/lists/useSearch'
import { noSponsors } from '@/toolkit/rules/mixRows'
import { useFocusedListener } from '@/toolkit/screens/useFocusedListener'
import { useNow } from '@/toolkit/screens/useNow'
import { AppImages } from '@/toolkit/theme/images'
import { Kept } from '@/toolkit/ui/layout/Kept'
import { EventCard } from '../EventCard'
import { ItemCardSkeletons } from '@/features/content/ItemCardSkeletons'
import { eventKind } from '../eventKind'
import { readEvent } from '../readEvent'
import { allEventList } from '../requests'
import { daysAsked } from '../rules/dateFilters'
import type { EventRow, EventSummary } from '../types'
import { buildEventQuery, type EventFilter, type EventTab } from './eventQuery'

interface Props {
  tab: EventTab
  isCurrent: boolean
  filter: EventFilter
  search: Search
  /** Goes up when all lists are to load again. */
  reloads: number
  /** Tells whether the server has no events for the list. While it loads, nobody knows. */
  onEmpty: (isEmpty: boolean) => void
  onReload: () => void
  headerHeight: number
  onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) => void
}

/** One of the tab's lists. All of them load when the screen opens, and each is drawn once it has been shown. */
export function EventTabList(props: Props) {
  const { tab, isCurrent, filter, search, reloads, onEmpty, onReload, headerHeight, onScroll } = props
  const zipcode = useAppSelector(shoppingZip)
  const now = useNow()
  const queryOf = (page: number) =>
    buildEventQuery(tab.tag, page, filter, search.isOn ? search.keyword : undefined, zipcode, now)
  const query = queryOf(1)
  // At midnight, "Today" is another list, and that of all dates stays as it is.
  const key = JSON.stringify([{ ...query, today_date: '', select_date: daysAsked(query) }, search.round])
  const list = useList({
    key,
    kind: eventKind,
    loadPage: async (page) => {
      const answer = await allEventList(queryOf(page))
      return { ...answer, ...(search.isOn && noSponsors), data: answer.data && inOrder(answer.data) }
    },
    read: readEvent,
    pictureOf: ({ media: [first] }) => (first?.video ? first.thumbnail : first?.uri),
    only: 'only' in tab ? tab.only : undefined,
  })

  // What has a new filter or search loads by itself.
  const before = useRef({ reloads, key })
  const reload = useEffectEvent(() => {
    if (before.current.reloads !== reloads && before.current.key === key) list.reload()
    before.current = { reloads, key }
  })
  useEffect(() => reload(), [reloads, key])

  const isEmpty = !list.rows.length && (list.state === 'done' || list.refusal !== null)
  const tellEmpty = useEffectEvent(onEmpty)
  useEffect(() => tellEmpty(isEmpty), [isEmpty])

  const ref = useRef<ListRef>(null)
  useFocusedListener(ListenerNames.TABS.SCROLL_TO_TOP, () => isCurrent && ref.current?.scrollToTop())

  const [wasShown, setWasShown] = useState(isCurrent)
  if (isCurrent && !wasShown) setWasShown(true)
  const beginAtTop = useEffectEvent(() => ref.current?.scrollToOffset({ offset: 0, animated: false }))
  // A list that was left in the middle of a scroll goes on for a moment, and must not move the header.
  const isInFront = useRef(isCurrent)
  useEffect(() => {
    isInFront.current = isCurrent
    if (isCurrent) beginAtTop()
  }, [isCurrent])

  return (
    <Kept visible={isCurrent}>
      <DrawnInSight isCurrent={isCurrent}>
        {wasShown && (
          <List
            key={key} // Another list starts at the top.
            ref={ref}
            list={{ ...list, reload: onReload }}
            layout="cards"
            topInset={headerHeight}
            empty={{ picture: AppImages.noEvents, text: 'No events scheduled at the moment.' }}
            skeleton={<ItemCardSkeletons />}
            onScroll={(event) => isInFront.current && onScroll(event)}
          >
            {drawCard}
          </List>
        )}
      </DrawnInSight>
    </Kept>
  )
}

interface InSightProps {
  isCurrent: boolean
  children: ReactNode
}

/** A bookmark loads the list of saved events again. Out of sight, its cards aren't drawn for that. */
const DrawnInSight = memo(function DrawnInSight({ children }: InSightProps) {
  return children
}, isOutOfSight)

function isOutOfSight(_: InSightProps, { isCurrent }: InSightProps) {
  return !isCurrent
}

/** Within a page, the first comes first: a boost only gets an event onto an earlier page. */
const inOrder = (rows: EventRow[]) => [...rows].sort((one, other) => one.start_date.localeCompare(other.start_date))

const drawCard = (event: EventSummary) => <EventCard event={event} />

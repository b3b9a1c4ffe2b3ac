import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useState, type ReactNode } from 'react'
import type { ScreenProps } from '@/navigation/routes'
import { List } from '@/toolkit/lists/List'
import { useRequest, type Request } from '@/toolkit/screens/useRequest'
import { Column } from '@/toolkit/ui/layout/Box'
import { TabStrip } from '@/toolkit/ui/layout/TabStrip'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { Text } from '@/toolkit/ui/text/Text'
import type { EventDetails } from '../types'
import { useEventUpdate } from '../page/useEventUpdate'
import { guestDecision } from '../rules/eventCodes'
import { isHostOf } from '../rules/guestList'
import { ApprovalDialog, type Verdict } from './ApprovalDialog'
import { EventScreen } from './EventScreen'
import { AnswersRow, GuestRow, notComing, PerformerRow } from './GuestRow'
import { countGuests, decisionBadge, isComing } from './guestTexts'
import { changeGuestStatus, goingUserList, notGoingUserList, questionDataList, viewedUserList } from './requests'
import type { Guest } from './types'

const everybodysTabs = [
  { value: 'APPROVED', label: 'APPROVED' },
  { value: 'CANTGO', label: 'NOTGOING' },
] as const

const hostsTabs = [
  { value: 'PENDING', label: 'PENDING' },
  ...everybodysTabs,
  { value: 'PARTICIPATE', label: 'PARTICIPATE' },
  { value: 'QUESTIONS', label: 'QUESTIONS' },
] as const

type Tab = (typeof hostsTabs)[number]['value']

/** The people around an event: for its host all of them, for others those who come and those who don't. */
export default function GuestList({ route }: ScreenProps<'EventGuestsList'>) {
  return (
    <EventScreen title="Guest List" eventId={route.params.eventId}>
      {(event, user, request) => <Lists event={event} request={request} isHost={isHostOf(event, user.user_id)} />}
    </EventScreen>
  )
}

interface ListsProps {
  event: EventDetails
  /** Of the event, whose record holds the performers. */
  request: Request<EventDetails>
  isHost: boolean
}

function Lists({ event, request, isHost }: ListsProps) {
  const { event_id, approvesGuests } = event
  const navigation = useNavigation()
  const update = useEventUpdate(event_id)
  const [tab, setTab] = useState<Tab>(isHost ? 'PENDING' : 'APPROVED')
  const [guest, setGuest] = useState<Guest>()

  // The host comes back to those who wait for an answer.
  useFocusEffect(useCallback(() => setTab((shown) => (isHost ? 'PENDING' : shown)), [isHost]))

  const fresh = { reloadsOnReturn: true, followsPushes: true }
  const hostsKey = isHost ? event_id : null
  const viewed = useRequest(() => viewedUserList({ event_id }), event_id, fresh)
  const going = useRequest(() => goingUserList({ event_id }), event_id, fresh)
  const notGoing = useRequest(() => notGoingUserList({ event_id }), event_id, fresh)
  const pending = useRequest(() => goingUserList({ event_id, type: '1' }), hostsKey, fresh)
  const answers = useRequest(() => questionDataList({ event_id }), hostsKey, fresh)

  const tabs = (isHost ? hostsTabs : everybodysTabs).map((item) => ({
    ...item,
    count: item.value === 'APPROVED' ? countGuests(going.data ?? []) : undefined,
  }))
  const decided = (row: Guest) => (
    <GuestRow
      guest={row}
      badge={approvesGuests || !isComing(row) ? decisionBadge(row, isHost) : undefined}
      onDecide={isHost ? () => setGuest(row) : undefined}
    />
  )

  async function decide({ id }: Guest, decision: Verdict) {
    const isDone = await update(changeGuestStatus({ event_id, id, guest_approval: guestDecision[decision] }))
    // Even after a refusal: the guest may have called off.
    for (const list of [pending, going]) list.reload()
    return isDone
  }

  const lists: Record<Tab, ReactNode> = {
    PENDING: <Rows request={pending}>{decided}</Rows>,
    APPROVED: <Rows request={going}>{decided}</Rows>,
    CANTGO: <Rows request={notGoing}>{(row) => <GuestRow guest={row} badge={notComing} />}</Rows>,
    PARTICIPATE: (
      <Rows request={{ ...request, data: event.performers }}>{(row) => <PerformerRow performer={row} />}</Rows>
    ),
    QUESTIONS: (
      <Rows request={answers}>
        {(row) => (
          <AnswersRow
            guest={row}
            onPress={() => navigation.navigate('DisplayQuestionsData', { eventId: event_id, guestId: row.id })}
          />
        )}
      </Rows>
    ),
  }

  return (
    <Column fill>
      <Column ground="page" gap={8} pad={8}>
        <Text variant="note" color="secondary" style={{ paddingHorizontal: 8 }}>
          {`VIEWED : ${viewed.data?.length ?? 0}`}
        </Text>
        <TabStrip isFramed items={tabs} value={tab} onChange={setTab} />
      </Column>
      <Column key={tab} fill>
        {lists[tab]}
      </Column>
      {guest && (
        <ApprovalDialog
          guest={guest}
          send={(decision) => decide(guest, decision)}
          onClosed={() => setGuest(undefined)}
        />
      )}
    </Column>
  )
}

interface RowsProps<Row extends object> {
  request: Request<Row[]>
  children: (row: Row) => ReactNode
}

const Rows = <Row extends object>({ request, children }: RowsProps<Row>) => (
  <List
    list={{ ...request, rows: request.data ?? [] }}
    empty={{ icon: 'users', text: 'No Data' }}
    skeleton={<SkeletonRows pictureSize={40} />}
  >
    {children}
  </List>
)

import { useState } from 'react'
import { useUser } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { PersonRow } from '@/features/people/PersonRow'
import { useOpenStore } from '@/features/people/useOpenStore'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { List } from '@/toolkit/lists/List'
import { readAnswers } from '@/toolkit/rules/questions'
import { useRequest } from '@/toolkit/screens/useRequest'
import { colors, edge } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { TabStrip } from '@/toolkit/ui/layout/TabStrip'
import { ModalContainer } from '@/toolkit/ui/overlays/ModalContainer'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { AnswerList } from '@/toolkit/ui/questions/AnswerList'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { Icon } from '@/toolkit/ui/text/Icon'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { getRequestedUserData, updateUserStatus } from '../requests'
import type { JoinRequestRecord } from '../types'

const tabs = [
  { label: 'Pending Approval', value: 'pending_list', verdicts: ['1', '2'] },
  { label: 'Approved', value: 'approved_list', verdicts: ['2'] },
  { label: 'Rejected', value: 'rejected_list', verdicts: ['1'] },
] as const

type Verdict = '1' | '2'

const stateOf = (status: string) =>
  status === '1'
    ? { label: 'Approved', color: colors.good }
    : status === '2'
      ? { label: 'Rejected', color: colors.error }
      : { label: 'Pending', color: colors.action }

/** Those who have asked to join a community, for the one who runs it. */
export default function JoinRequests({ route }: ScreenProps<'CommunityAnalytic'>) {
  const { communityId: community_id } = route.params
  const user = useLoginGate('above')
  const [shown, show] = useState<(typeof tabs)[number]['value']>('pending_list')
  const [selected, select] = useState<JoinRequestRecord>()
  const [isOpen, setOpen] = useState(false)
  const openStore = useOpenStore()
  const request = useRequest(() => getRequestedUserData({ community_id }), user && community_id, {
    reloadsOnReturn: true,
    followsPushes: true,
  })

  const [decide, isDeciding] = useSubmit(async (join_user_id: string, status: Verdict) => {
    const { ok } = await updateUserStatus({ community_id, join_user_id, status })
    if (!ok) return
    setOpen(false)
    request.reload()
  })

  return (
    <Column fill ground="surface">
      <HeaderBar title="Join Requests" />
      <TabStrip items={tabs} value={shown} onChange={show} />
      <List
        key={shown}
        list={{ ...request, rows: request.data?.[shown] ?? [] }}
        empty={{ icon: 'users', text: 'No data found' }}
        skeleton={<SkeletonRows pictureSize={40} />}
      >
        {(person) => (
          <PersonEntry
            person={person}
            onOpen={() => {
              select(person)
              setOpen(true)
            }}
          />
        )}
      </List>
      {selected && (
        <AnswersPanel
          visible={isOpen}
          onClose={() => isDeciding || setOpen(false)}
          person={selected}
          verdicts={tabs.find(({ value }) => value === shown)!.verdicts}
          busy={isDeciding}
          onVerdict={(status) => decide(selected.user_id, status)}
          onPerson={() => openStore(selected.user_id)}
        />
      )}
    </Column>
  )
}

const placeOf = ({ city_name, state_name }: JoinRequestRecord) => [city_name, state_name].filter(Boolean).join(', ')

function PersonEntry({ person, onOpen }: { person: JoinRequestRecord; onOpen: () => void }) {
  const openStore = useOpenStore()
  const isOwn = useUser()?.user_id === person.user_id
  const state = stateOf(person.status)
  return (
    <Column padX={edge}>
      <Row style={{ minHeight: 64 }}>
        <Column fill>
          <PersonRow
            person={person}
            subtitle={placeOf(person)}
            onPress={() => openStore(person.user_id, isOwn)}
            right={
              !isOwn && (
                <Touch label={`${state.label}: ${person.first_name}`} hitSlop={10} onPress={onOpen}>
                  <Row gap={4}>
                    <StatusBadge {...state} />
                    <Icon name="chevron-right" size={18} color="placeholder" />
                  </Row>
                </Touch>
              )
            }
          />
        </Column>
      </Row>
      <Divider inset={52} />
    </Column>
  )
}

interface PanelProps {
  visible: boolean
  onClose: () => void
  person: JoinRequestRecord
  verdicts: readonly Verdict[]
  busy: boolean
  onVerdict: (status: Verdict) => void
  onPerson: () => void
}

/** What one of them has answered, and the decision about it. */
function AnswersPanel({ visible, onClose, person, verdicts, busy, onVerdict, onPerson }: PanelProps) {
  const { closeThen, onClosed } = useCloseThen(onClose)
  const [pressed, setPressed] = useState<Verdict>()
  return (
    <ModalContainer label={person.first_name} visible={visible} onClose={onClose} onClosed={onClosed}>
      <HeaderBar title="" />
      <Column fill gap={24} pad={16}>
        <PersonRow
          person={person}
          subtitle={placeOf(person)}
          onPress={() => closeThen(onPerson)}
          right={
            <Row>
              <StatusBadge {...stateOf(person.status)} />
            </Row>
          }
        />
        <AnswerList variant="blocks" answers={readAnswers(person.answer)} />
      </Column>
      <BottomBar>
        {verdicts.map((verdict) => (
          <AppButton
            key={verdict}
            fill
            kind={verdict === '1' ? 'good' : 'destructive'}
            label={verdict === '1' ? 'Approve' : 'Reject'}
            busy={busy && pressed === verdict}
            disabled={busy}
            onPress={() => {
              setPressed(verdict)
              onVerdict(verdict)
            }}
          />
        ))}
      </BottomBar>
    </ModalContainer>
  )
}

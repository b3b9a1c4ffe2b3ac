import { useState } from 'react'
import { ScrollView } from 'react-native'
import { useUser } from '@/core/store/hooks'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { PersonRow } from '@/features/people/PersonRow'
import { useOpenStore } from '@/features/people/useOpenStore'
import type { ScreenProps } from '@/navigation/routes'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { List } from '@/toolkit/lists/List'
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
import type { JoinRequest } from '../types'

const tabs = [
  { label: 'Pending Approval', value: 'pending_list', verdicts: ['approve', 'reject'] },
  { label: 'Approved', value: 'approved_list', verdicts: ['reject'] },
  { label: 'Rejected', value: 'rejected_list', verdicts: ['approve'] },
] as const

const verdictButtons = {
  approve: { kind: 'good', label: 'Approve' },
  reject: { kind: 'destructive', label: 'Reject' },
} as const

type Verdict = keyof typeof verdictButtons

const badges = {
  approved: { label: 'Approved', color: colors.good },
  rejected: { label: 'Rejected', color: colors.error },
  pending: { label: 'Pending', color: colors.action },
}

/** Those who have asked to join a community, for the one who runs it. */
export default function JoinRequests({ route }: ScreenProps<'CommunityAnalytic'>) {
  const { communityId: community_id } = route.params
  const user = useLoginGate('above')
  const [shown, show] = useState<(typeof tabs)[number]['value']>('pending_list')
  const [selected, select] = useState<JoinRequest>()
  const [isOpen, setOpen] = useState(false)
  const openStore = useOpenStore()
  const request = useRequest(() => getRequestedUserData({ community_id }), user && community_id, {
    reloadsOnReturn: true,
    followsPushes: true,
  })

  const [decide, isDeciding] = useSubmit(async (join_user_id: string, verdict: Verdict) => {
    const status = verdict === 'approve' ? '1' : '2'
    const { ok, sent } = await updateUserStatus({ community_id, join_user_id, status })
    if (ok) setOpen(false)
    if (sent) request.reload()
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
          onVerdict={(verdict) => decide(selected.user_id, verdict)}
          onPerson={() => openStore(selected.user_id)}
        />
      )}
    </Column>
  )
}

function PersonEntry({ person, onOpen }: { person: JoinRequest; onOpen: () => void }) {
  const openStore = useOpenStore()
  const isOwn = useUser()?.user_id === person.user_id
  const badge = badges[person.state]
  return (
    <Column padX={edge}>
      <Row style={{ minHeight: 64 }}>
        <Column fill>
          <PersonRow
            person={person}
            subtitle={person.place}
            onPress={() => openStore(person.user_id, isOwn)}
            right={
              !isOwn && (
                <Touch label={`${badge.label}: ${person.first_name}`} hitSlop={10} onPress={onOpen}>
                  <Row gap={4}>
                    <StatusBadge {...badge} />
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
  person: JoinRequest
  verdicts: readonly Verdict[]
  busy: boolean
  onVerdict: (verdict: Verdict) => void
  onPerson: () => void
}

/** What one of them has answered, and the decision about it. */
function AnswersPanel({ visible, onClose, person, verdicts, busy, onVerdict, onPerson }: PanelProps) {
  const { closeThen, onClosed } = useCloseThen(onClose)
  const [pressed, setPressed] = useState<Verdict>()
  return (
    <ModalContainer label={person.first_name} visible={visible} onClose={onClose} onClosed={onClosed}>
      <HeaderBar title="Join Requests" />
      <ScrollView tabIndex={0} contentContainerStyle={{ gap: 24, padding: 16 }}>
        <PersonRow
          person={person}
          subtitle={person.place}
          onPress={() => closeThen(onPerson)}
          right={
            <Row>
              <StatusBadge {...badges[person.state]} />
            </Row>
          }
        />
        <AnswerList variant="blocks" answers={person.answers} />
      </ScrollView>
      <BottomBar>
        {verdicts.map((verdict) => (
          <AppButton
            key={verdict}
            fill
            {...verdictButtons[verdict]}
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

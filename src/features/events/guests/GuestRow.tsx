import type { ReactNode } from 'react'
import { PersonRow } from '@/features/people/PersonRow'
import { useOpenStore } from '@/features/people/useOpenStore'
import { colors, edge } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Icon } from '@/toolkit/ui/text/Icon'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { Text } from '@/toolkit/ui/text/Text'
import type { Performer } from '../types'
import { guestsText } from './guestTexts'
import type { Guest } from './types'

interface Badge {
  label: string
  color: string
}

/** Stands in the middle of its row. */
const Mark = (badge: Badge) => (
  <Row>
    <StatusBadge {...badge} />
  </Row>
)

interface Props {
  guest: Guest
  badge?: Badge
  /** Lets the host decide about the guest. */
  onDecide?: () => void
}

/** Somebody who has answered whether they come. */
export function GuestRow({ guest, badge, onDecide }: Props) {
  const openStore = useOpenStore()
  const mark = badge && <Mark {...badge} />
  return (
    <Lined>
      <PersonRow
        person={guest}
        more={guestsText(guest)}
        onPress={() => openStore(guest.user_id)}
        right={
          badge && onDecide ? (
            <Touch label={`${badge.label}: ${guest.first_name}`} hitSlop={10} onPress={onDecide}>
              {mark}
            </Touch>
          ) : (
            mark
          )
        }
      />
    </Lined>
  )
}

export const notComing = { label: 'CANTGO', color: '#F15A29' }

export function PerformerRow({ performer }: { performer: Performer }) {
  const openStore = useOpenStore()
  const { user_id, note, isInvited } = performer
  return (
    <Lined>
      <PersonRow
        person={performer}
        subtitle={<Text color="secondary">{note || '-'}</Text>}
        onPress={user_id ? () => openStore(user_id) : undefined}
        right={isInvited && <Mark label="Invited" color={colors.action} />}
      />
    </Lined>
  )
}

/** Leads to what somebody has answered. */
export const AnswersRow = ({ guest, onPress }: { guest: Guest; onPress: () => void }) => (
  <Lined>
    <Touch label={guest.first_name} onPress={onPress}>
      <PersonRow person={guest} right={<Icon name="chevron-right" size={18} color="placeholder" />} />
    </Touch>
  </Lined>
)

const Lined = ({ children }: { children: ReactNode }) => (
  <Column padX={edge}>
    <Column padY={8}>{children}</Column>
    <Divider inset={52} />
  </Column>
)

import { useUser } from '@/core/store/hooks'
import { SellerCard } from '@/features/people/SellerCard'
import { sellerProfiles } from '@/features/people/sellerProfiles'
import { useDetail } from '@/toolkit/screens/useDetail'
import { colors } from '@/toolkit/theme/tokens'
import { Column } from '@/toolkit/ui/layout/Box'
import { Section } from '@/toolkit/ui/layout/Section'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { Text } from '@/toolkit/ui/text/Text'
import type { EventDetails } from '../types'

/** The host of an event with the ways to reach them, and what they have to say of its cancellation. */
export function Organisers({ event }: { event: EventDetails }) {
  const user = useUser()
  const host = useDetail(sellerProfiles, event.user_id)

  return (
    <>
      <Section>
        <SellerCard page="event" seller={host.data} request={host} itemId={event.event_id} />
        {user && event.coHosts.includes(user.user_id) && (
          <Column style={{ paddingTop: 8 }}>
            <StatusBadge label="Co-Host" color={colors.action} />
          </Column>
        )}
      </Section>
      {event.review === 'canceled' && !!event.cancel_reason && (
        <Section title="Reason">
          <Text color="error">{event.cancel_reason}</Text>
        </Section>
      )}
    </>
  )
}

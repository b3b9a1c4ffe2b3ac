import { useNavigation } from '@react-navigation/native'
import { BoostButtons } from '@/features/boost/BoostButtons'
import type { Boosting } from '@/features/boost/useBoost'
import { ReviewBadge } from '@/features/content/ReviewBadge'
import { useNow } from '@/toolkit/screens/useNow'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { hasEnded } from '../rules/eventTimes'
import type { EventSummary } from '../types'
import { FreeSpace } from './FreeSpace'
import { ShareButton } from './ShareButton'

export interface OwnerToolsProps {
  /** Of `useBoost('event')`. Without it, nothing can be boosted. */
  boosting?: Boosting
  onShareWithCommunity?: (event: EventSummary) => void
  /** By default, the event's QR code has a screen of its own. */
  onShowCode?: (event: EventSummary) => void
}

interface Props extends OwnerToolsProps {
  event: EventSummary
  isOwn: boolean
}

/** The lower half of an event's card in a list of somebody's own events. */
export function OwnerTools({ event, isOwn, boosting, onShareWithCommunity, onShowCode }: Props) {
  const navigation = useNavigation()
  const now = useNow()
  const { event_id, event_name, review, media, qrcode } = event
  // Few look at what is over, so nobody pays to have it seen.
  const canBoost = isOwn && review === 'approved' && !hasEnded(event, now) && boosting

  return (
    <Column gap={12}>
      {isOwn && (
        <Row gap={24}>
          <FreeSpace event_id={event_id}>
            <ReviewBadge state={review} />
          </FreeSpace>
          {qrcode !== '' && (
            <IconButton
              icon="qrcode"
              size={24}
              label={`QR code: ${event_name}`}
              onPress={() => (onShowCode ? onShowCode(event) : navigation.navigate('QRcodeScreen', { event_id }))}
            />
          )}
          <ShareButton event={event} />
        </Row>
      )}
      {(canBoost || onShareWithCommunity) && (
        <Row gap={8} wrap justify="between">
          {canBoost && <BoostButtons boosting={boosting} item={{ id: event_id, title: event_name, media: media[0] }} />}
          {onShareWithCommunity && (
            <AppButton
              kind="smallOutline"
              icon="users"
              label="Share with community"
              about={event_name}
              onPress={() => onShareWithCommunity(event)}
            />
          )}
        </Row>
      )}
    </Column>
  )
}

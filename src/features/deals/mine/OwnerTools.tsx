import { BoostButtons } from '@/features/boost/BoostButtons'
import type { Boosting } from '@/features/boost/useBoost'
import { useNow } from '@/toolkit/screens/useNow'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Row } from '@/toolkit/ui/layout/Box'
import { daysLeft } from '../rules/dealDays'
import type { Deal } from '../types'

interface Props {
  deal: Deal
  boosting: Boosting
  onShare: () => void
}

/** What its owner can do for a deal. */
export function OwnerTools({ deal, boosting, onShare }: Props) {
  const { deals_id, deals_name, review, media } = deal
  const now = useNow()
  return (
    <Row gap={8} wrap>
      {/* Lists leave out what has ended, so nobody pays to have it seen there. */}
      {review === 'approved' && daysLeft(deal, now) > 0 && (
        <BoostButtons boosting={boosting} item={{ id: deals_id, title: deals_name, media: media[0] }} />
      )}
      <AppButton kind="smallOutline" icon="users" label="Share with community" about={deals_name} onPress={onShare} />
    </Row>
  )
}

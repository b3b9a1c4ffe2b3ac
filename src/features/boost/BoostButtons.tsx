import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Row } from '@/toolkit/ui/layout/Box'
import { plainTitle } from './offer/boostRules'
import type { BoostItem } from './types'
import type { Boosting } from './useBoost'

/** "Boost" and "Promote" for one of the user's own items, as far as they are on offer. */
export function BoostButtons({ boosting, item }: { boosting: Boosting; item: BoostItem }) {
  const { kind, canBoost, canPromote, boost, promote } = boosting
  const about = plainTitle(kind, item.title)
  return (
    <Row gap={8}>
      {canBoost && <AppButton kind="small" icon="rocket" label="Boost" about={about} onPress={() => boost(item)} />}
      {canPromote && <AppButton kind="smallOutline" label="Promote" about={about} onPress={() => promote(item)} />}
    </Row>
  )
}

import type { Settings } from '@/core/session/rules'
import { useSettings } from '@/core/store/hooks'
import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { Column } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Text } from '@/toolkit/ui/text/Text'
import type { ListingDraft } from '../types'
import { serviceFeeText } from './serviceFeeText'

/** The policy that covers the ways of delivery that are switched on. */
function policyFor(settings: Settings | null, draft: ListingDraft) {
  const { hasShipping: ships, hasDropOff: dropsOff } = settings ?? {}
  if (ships && dropsOff) return { label: 'Seller fees and policy', page: HELP_PAGE_IDS.DROP_OFF_AND_PICK_UP_POLICY }
  if (dropsOff) return { label: 'Dropoff policy', page: HELP_PAGE_IDS.DROP_OFF_POLICY }
  const concernsShipping = ships && draft.productShippingSwitch && !draft.variants.length
  return concernsShipping ? { label: 'Shipping policy', page: HELP_PAGE_IDS.SHIPPING_POLICY } : null
}

/** What we keep of a sale, and where to read more. */
export function ServiceFee({ draft }: { draft: ListingDraft }) {
  const text = serviceFeeText(draft)
  const policy = policyFor(useSettings(), draft)
  const help = useHelpPage(policy?.page ?? '')
  const link = policy && help.isPublished && <TextLink label={policy.label} onPress={help.open} />
  if (!text && !link) return null
  return (
    <Card gap={8}>
      {text !== '' && <Text color="secondary">{text}</Text>}
      {link && <Column align="start">{link}</Column>}
    </Card>
  )
}

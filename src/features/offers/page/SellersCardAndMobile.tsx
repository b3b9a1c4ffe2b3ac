import { useSettings } from '@/core/store/hooks'
import { MobileField } from '@/features/delivery/MobileField'
import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import { PaymentRow } from '@/features/payments/PaymentRow'
import { edge } from '@/toolkit/theme/tokens'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { Column } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { noShowFee } from '../rules/acceptanceRules'
import type { Offer } from '../types'
import type { AcceptanceForm } from './useAcceptance'

/** What a driver needs of the seller. It appears once they have begun to accept the delivery. */
export function SellersCardAndMobile({ offer, form }: { offer: Offer; form: AcceptanceForm }) {
  const settings = useSettings()
  const help = useHelpPage(HELP_PAGE_IDS.ORDER_AND_OFFER_DETAILS)
  if (!settings || !(form.values.time || form.values.agreesToHelpers)) return null

  return (
    <>
      <Card pad={edge} gap={12}>
        <Heading>Add Card</Heading>
        <PaymentRow remember {...form.field('means')} />
        <Column gap={4} align="start">
          <Text color="secondary">
            {`$${noShowFee(offer, settings)} No show fee will be charged to your card if not available at pick-up location on driver arrival.`}
          </Text>
          {help.isPublished && <TextLink label="Learn More" onPress={help.open} />}
        </Column>
      </Card>
      <Card pad={edge}>
        <MobileField {...form.field('mobile')} />
      </Card>
    </>
  )
}

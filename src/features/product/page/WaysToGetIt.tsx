import { useSettings } from '@/core/store/hooks'
import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import { twoDecimals } from '@/toolkit/rules/money'
import { useRequest } from '@/toolkit/screens/useRequest'
import { HelpButton } from '@/toolkit/ui/buttons/HelpButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Section } from '@/toolkit/ui/layout/Section'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { getDeliveryCharge } from '../requests'
import { homeDelivery, offersPickUp } from '../rules/deliveryMethods'
import { shownPrice } from '../rules/variants'
import type { ProductDetails } from '../types'
import { NamedValue } from './NamedValue'
import { deliveryLines, vendorAddress } from './pageTexts'

/** How a product can be had: its ways of delivery, the variants of an older listing, and its pick-up points. */
export function WaysToGetIt({ product }: { product: ProductDetails }) {
  const settings = useSettings()
  const price = twoDecimals(shownPrice(product))
  const charge = useRequest(() => getDeliveryCharge(price), homeDelivery(product)?.by === 'shop' ? price : null)
  const lines = deliveryLines(product, settings, charge.data)
  const { oldVariants, vendors } = product

  return (
    <>
      {lines.length > 0 && (
        <Section>
          {lines.map(({ icon, text, helpPage }) => (
            <Row key={icon} gap={12} style={{ minHeight: 28 }}>
              <Icon name={icon} size={20} />
              <Text style={{ flex: 1 }}>{text}</Text>
              {helpPage && <Help page={helpPage} />}
            </Row>
          ))}
        </Section>
      )}

      {oldVariants && (
        <Section>
          <NamedValue name={oldVariants.title} value={oldVariants.values.join(', ')} />
        </Section>
      )}

      {offersPickUp(product, settings) && (
        <Section title="PickUp locations available:-">
          {vendors.map((vendor, index) => (
            <Column key={index}>
              <Text variant="title">{`${index + 1}. ${vendor.first_name}`}</Text>
              <Text variant="note" color="secondary">
                {vendorAddress(vendor)}
              </Text>
            </Column>
          ))}
        </Section>
      )}
    </>
  )
}

function Help({ page }: { page: string }) {
  const { isPublished, open } = useHelpPage(page)
  if (!isPublished && page !== HELP_PAGE_IDS.MAKE_OFFER_DOOR_TO_DOOR_HELP) return null

  return <HelpButton onPress={open} />
}

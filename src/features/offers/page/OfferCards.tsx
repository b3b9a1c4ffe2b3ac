import { parcelAddress } from '@/features/delivery/rules/addresses'
import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import type { Role } from '@/features/orderRecord/types'
import { ProductThumb } from '@/features/product/ProductThumb'
import { ORDER_TYPE } from '@/features/product/rules/orderType'
import { readVarient } from '@/features/product/rules/variants'
import { RootNavigation } from '@/navigation/RootNavigation'
import { formatDay } from '@/toolkit/rules/dates'
import { dollars } from '@/toolkit/rules/money'
import { statusRow } from '@/toolkit/rules/statusRow'
import { edge } from '@/toolkit/theme/tokens'
import { HelpButton } from '@/toolkit/ui/buttons/HelpButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Price } from '@/toolkit/ui/text/Price'
import { StatusBadge } from '@/toolkit/ui/text/StatusBadge'
import { Text } from '@/toolkit/ui/text/Text'
import { OFFER_STATUS_NAME, offerStatus } from '../rules/offerStatus'
import type { Offer } from '../types'

export function ProductCard({ offer, showsStatus }: { offer: Offer; showsStatus: boolean }) {
  const { product_id, name, media } = offer.product
  const status = showsStatus && statusRow(offerStatus, offer.offer_status)
  return (
    <Card pad={edge}>
      <Row gap={12} align="start">
        <Touch label="View product" onPress={() => RootNavigation.navigate('productDetail', { product_id })}>
          <ProductThumb media={media} size={106} height={84} />
        </Touch>
        <Column fill gap={4}>
          <Text variant="title" lines={2}>
            {name}
          </Text>
          <Price amount={offer.item_cost} variant="title" />
          {status && <StatusBadge label={status.name} color={status.color} />}
        </Column>
      </Row>
    </Card>
  )
}

export function HelpRow() {
  const { isPublished, open } = useHelpPage(HELP_PAGE_IDS.ORDER_AND_OFFER_DETAILS)
  if (!isPublished) return null
  return (
    <Card padX={edge}>
      <Row justify="between" gap={12}>
        <Text variant="title">Offer Details Help</Text>
        <HelpButton onPress={open} />
      </Row>
    </Card>
  )
}

export function Summary({ offer, role }: { offer: Offer; role: Role }) {
  const variant = readVarient(offer.varient).fields.map(({ title, value }) => `${title} : ${value}`)
  return (
    <Card padX={edge}>
      {role === 'buyer' && <LabelValue label="Total" value={dollars(offer.total_cost)} />}
      {variant.length > 0 && <LabelValue label="Variant :" value={variant.join('\n')} />}
      <LabelValue label="Offer Date" value={formatDay(offer.create_at)} />
    </Card>
  )
}

export const RejectReason = ({ offer, role }: { offer: Offer; role: Role }) =>
  offer.offer_status === OFFER_STATUS_NAME.REJECTED && (
    <Card pad={edge} gap={4}>
      <Heading>Offer Reject Message :-</Heading>
      <Text color="error">{role === 'seller' ? offer.reject_message_seller : offer.reject_message}</Text>
    </Card>
  )

/** Where it is to go. That is forgotten when the buyer deletes their account. */
export const ShippingCard = ({ offer }: { offer: Offer }) =>
  offer.order_type === ORDER_TYPE.SHIPPING &&
  offer.shipping_address !== '' && (
    <Card pad={edge} gap={12}>
      <Column gap={2}>
        <Text variant="title">Name</Text>
        <Text>{offer.name}</Text>
      </Column>
      <Column gap={2}>
        <Text variant="title">Shipping Location</Text>
        <Text>{parcelAddress(offer.shipping_address)}</Text>
      </Column>
    </Card>
  )

import type { ReactNode } from 'react'
import { parcelAddress } from '@/features/delivery/rules/addresses'
import type { Order } from '@/features/orderRecord/types'
import { copyText, openWebLink } from '@/toolkit/outside/openLinks'
import { edge } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { shipmentOf } from './rules/shipment'

/** Where an order's parcel goes, and how it travels. Nothing for an order without one. */
export function OrderShipping({ order, isSeller }: { order: Order; isSeller: boolean }) {
  const { showsAddress, showsTracking, showsCarrier } = shipmentOf(order, order.product, isSeller)
  if (!showsAddress) return null

  return (
    <Card pad={edge} gap={12}>
      <Column gap={4}>
        <Heading>Shipping Details</Heading>
        <LabelValue label="Name" value={order.name} />
        <LabelValue label="Shipping Location" value={parcelAddress(order.shipping_address)} />
      </Column>

      {showsTracking && (
        <Section title="Tracking Details">
          <Row justify="between" gap={16}>
            <Text weight="semiBold">{order.shipping_carrier}</Text>
            <TrackingNumber number={order.tracking_no} />
          </Row>
          <Row gap={12}>
            <AppButton fill label="Track Order" onPress={() => openWebLink(order.tracking_url)} />
            {isSeller && (
              <AppButton
                fill
                kind="secondary"
                icon="download"
                label="Label"
                onPress={() => openWebLink(order.label_url)}
              />
            )}
          </Row>
        </Section>
      )}

      {showsCarrier && (
        <Section title="Shipping Carrier Details">
          <Row justify="between" gap={16}>
            <Text color="secondary">Tracking No.</Text>
            <TrackingNumber number={order.tracking_no} />
          </Row>
          <LabelValue label="Carrier" value={order.shipping_carrier} />
        </Section>
      )}
    </Card>
  )
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <>
    <Divider />
    <Column gap={8}>
      <Heading>{title}</Heading>
      {children}
    </Column>
  </>
)

const TrackingNumber = ({ number }: { number: string }) => (
  <Touch
    label={`Copy tracking number ${number}`}
    hitSlop={8}
    onPress={() => copyText(number, 'Tracking no. copied.')}
    style={{ flexShrink: 1 }}
  >
    <Row gap={6} style={{ minHeight: 28 }}>
      <Icon name="copy" size={18} color="action" />
      <Text style={{ flexShrink: 1, minWidth: 0 }}>{number}</Text>
    </Row>
  </Touch>
)

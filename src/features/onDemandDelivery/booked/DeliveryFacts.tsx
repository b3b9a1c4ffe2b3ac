import type { ReactNode } from 'react'
import { formatDay } from '@/toolkit/rules/dates'
import { edge } from '@/toolkit/theme/tokens'
import { Card } from '@/toolkit/ui/layout/Card'
import { LabelValue } from '@/toolkit/ui/layout/LabelValue'
import { Heading } from '@/toolkit/ui/text/Heading'
import { deliveryName } from '../rules/bookingRules'
import type { DeliveryOrderRecord } from '../types'

/** The card at the top of a booked delivery's screens. */
export const DeliveryFacts = ({ delivery, children }: { delivery: DeliveryOrderRecord; children?: ReactNode }) => (
  <Card pad={edge}>
    <Heading>{deliveryName}</Heading>
    <LabelValue label="Delivery No." value={delivery.order_no} />
    {delivery.create_at ? <LabelValue label="Order Date" value={formatDay(delivery.create_at)} /> : null}
    {children}
  </Card>
)

import { addressText } from '@/toolkit/rules/addressText'
import { edge } from '@/toolkit/theme/tokens'
import { Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import type { Order } from './types'

type Address = Pick<Order, `home_delivery_${'name' | 'location' | 'zipcode'}`>

/** Where an order or offer is brought home to. */
export function HomeAddress({ order }: { order: Address }) {
  const { home_delivery_name: name, home_delivery_location: location, home_delivery_zipcode: zipcode } = order
  if (!name || !location || !zipcode) return null
  return (
    <Card pad={edge}>
      <Row align="start" gap={16}>
        <Heading>Home Delivery</Heading>
        <Text align="right" style={{ flex: 1 }}>{`${name},\n${addressText([location], zipcode)}`}</Text>
      </Row>
    </Card>
  )
}

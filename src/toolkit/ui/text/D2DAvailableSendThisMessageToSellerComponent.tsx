import { colors } from '@/toolkit/theme/tokens'
import { Column, Row } from '../layout/Box'
import { Text } from './Text'

const reasons = [
  "Let's ask seller to add item address for door to door delivery.",
  'This will help us to provide delivery cost and assign driver.',
]

/** Explains the request for door-to-door details, in the alert that offers to send it. */
export const D2DAvailableSendThisMessageToSellerComponent = () => (
  <Column align="center" gap={6}>
    <Text variant="heading">Like what you see!</Text>
    {reasons.map((reason) => (
      <Row key={reason} gap={8} align="start">
        <Column radius="full" style={{ width: 6, height: 6, marginTop: 7, backgroundColor: colors.text }} />
        <Text style={{ flex: 1 }}>{reason}</Text>
      </Row>
    ))}
  </Column>
)

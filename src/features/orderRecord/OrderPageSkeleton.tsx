import { edge, radii } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'

/** The first cards of an order's, offer's or delivery's page while it loads: what was agreed, the item and the person. */
export const OrderPageSkeleton = () => (
  <Column role="progressbar" aria-label="Loading" gap={10} pad={10}>
    <Card pad={edge} gap={16}>
      {(['30%', '35%', '25%'] as const).map((width) => (
        <Row key={width} justify="between">
          <Skeleton width="25%" height={12} />
          <Skeleton width={width} height={12} />
        </Row>
      ))}
    </Card>
    <Card pad={edge} gap={16}>
      <Skeleton width="40%" height={16} />
      <Row gap={12} align="start">
        <Skeleton width={108} height={84} radius={radii.field} />
        <Column fill gap={8}>
          <Skeleton width="80%" height={14} />
          <Skeleton width="40%" height={14} />
          <Skeleton width={64} height={24} radius={radii.field} />
        </Column>
      </Row>
    </Card>
    <Card pad={edge} gap={16}>
      <Skeleton width="50%" height={16} />
      <Row gap={12}>
        <Skeleton width={40} height={40} radius={radii.full} />
        <Skeleton width="45%" height={14} />
      </Row>
    </Card>
  </Column>
)

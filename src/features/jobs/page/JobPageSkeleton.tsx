import { radii } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'

/** The cards of a job's page while it loads: the job, its company and the description. */
export const JobPageSkeleton = () => (
  <Column role="progressbar" aria-label="Loading" gap={10} pad={10}>
    <Card gap={12}>
      <Column gap={8}>
        <Skeleton width="60%" height={20} />
        <Skeleton width="40%" height={16} />
      </Column>
      <Skeleton width="50%" height={24} />
      <Skeleton width="75%" height={20} />
    </Card>
    <Card gap={12}>
      <Row gap={12}>
        <Skeleton width={48} height={48} radius={radii.field} />
        <Skeleton width="50%" height={16} />
      </Row>
      <Skeleton height={40} radius={radii.full} />
    </Card>
    <Card gap={12}>
      <Skeleton width="40%" height={20} />
      {Array.from({ length: 8 }, (_, line) => (
        <Skeleton key={line} width={line % 3 === 2 ? '70%' : '100%'} height={14} />
      ))}
    </Card>
  </Column>
)

import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'

/** The user's own posts while they load. */
export const OwnPostsSkeleton = () => (
  <Column accessible role="progressbar" aria-label="Loading" gap={10} padX={10}>
    {[1, 2, 3, 4, 5].map((place) => (
      <Card key={place}>
        <Row gap={12} align="start">
          <Skeleton width="30%" height={104} radius={8} />
          <Column fill gap={12}>
            <Skeleton width="40%" height={12} />
            <Skeleton width="90%" height={17} />
            <Skeleton width="35%" height={24} />
          </Column>
        </Row>
      </Card>
    ))}
  </Column>
)

import { radii } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'

/** Grey shapes in the place of store cards, while a list of them loads. */
export const StoreCardSkeletons = () => (
  <Column accessible role="progressbar" aria-label="Loading" gap={10} padX={10}>
    {[1, 2, 3, 4, 5].map((place) => (
      <Card key={place} gap={10}>
        <Row gap={12} align="start">
          <Skeleton width={80} height={80} radius={radii.field} />
          <Column fill gap={8}>
            <Skeleton width="60%" height={20} />
            <Skeleton width="90%" height={12} />
            <Skeleton width="70%" height={12} />
          </Column>
        </Row>
        <Skeleton width="60%" height={28} radius={radii.full} />
      </Card>
    ))}
  </Column>
)

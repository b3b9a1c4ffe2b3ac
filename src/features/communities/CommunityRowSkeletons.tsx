import { radii } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'

/** Grey shapes in the place of communities that can be joined, while a list of them loads. */
export const CommunityRowSkeletons = () => (
  <Column accessible role="progressbar" aria-label="Loading" gap={10} padX={10}>
    {Array.from({ length: 7 }, (_, place) => (
      <Card key={place}>
        <Row gap={12}>
          <Skeleton width={64} height={64} radius={radii.field} />
          <Column fill gap={8}>
            <Skeleton width="80%" height={14} />
            <Skeleton width="50%" height={12} />
          </Column>
          <Skeleton width={60} height={28} radius={14} />
        </Row>
      </Card>
    ))}
  </Column>
)

import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'

/** Cards of posts while their list loads. */
export const PostCardSkeleton = ({ cards = 3 }: { cards?: number }) => (
  <Column accessible role="progressbar" aria-label="Loading" gap={10} padX={10}>
    {Array.from({ length: cards }, (_, place) => (
      <Card key={place} gap={12}>
        <Row gap={12}>
          <Skeleton width={40} height={40} radius={20} />
          <Column gap={8}>
            <Skeleton width={140} height={12} />
            <Skeleton width={90} height={10} />
          </Column>
        </Row>
        <Skeleton width="85%" height={14} />
        <Skeleton height={250} radius={10} />
        <Skeleton width="60%" height={14} />
      </Card>
    ))}
  </Column>
)

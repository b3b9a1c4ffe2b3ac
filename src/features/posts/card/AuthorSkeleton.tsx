import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'

/** The shapes of an `AuthorHeader`. */
export const AuthorSkeleton = () => (
  <Row gap={12}>
    <Skeleton width={40} height={40} radius={20} />
    <Column gap={8}>
      <Skeleton width={140} height={12} />
      <Skeleton width={90} height={10} />
    </Column>
  </Row>
)

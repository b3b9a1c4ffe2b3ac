import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { SkeletonCards } from '@/toolkit/ui/states/SkeletonCards'

/** The user's own posts while they load. */
export const OwnPostsSkeleton = () => (
  <SkeletonCards rows={5}>
    <Row gap={12} align="start">
      <Skeleton width="30%" height={104} radius={8} />
      <Column fill gap={12}>
        <Skeleton width="40%" height={12} />
        <Skeleton width="90%" height={17} />
        <Skeleton width="35%" height={24} />
      </Column>
    </Row>
  </SkeletonCards>
)

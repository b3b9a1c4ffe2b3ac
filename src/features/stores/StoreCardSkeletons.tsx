import { radii } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { SkeletonCards } from '@/toolkit/ui/states/SkeletonCards'

/** Grey shapes in the place of store cards, while a list of them loads. */
export const StoreCardSkeletons = () => (
  <SkeletonCards rows={5} gap={10}>
    <Row gap={12} align="start">
      <Skeleton width={80} height={80} radius={radii.field} />
      <Column fill gap={8}>
        <Skeleton width="60%" height={20} />
        <Skeleton width="90%" height={12} />
        <Skeleton width="70%" height={12} />
      </Column>
    </Row>
    <Skeleton width="60%" height={28} radius={radii.full} />
  </SkeletonCards>
)

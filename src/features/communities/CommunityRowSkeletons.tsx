import { radii } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { SkeletonCards } from '@/toolkit/ui/states/SkeletonCards'

/** Grey shapes in the place of communities that can be joined, while a list of them loads. */
export const CommunityRowSkeletons = () => (
  <SkeletonCards rows={7}>
    <Row gap={12}>
      <Skeleton width={64} height={64} radius={radii.field} />
      <Column fill gap={8}>
        <Skeleton width="80%" height={14} />
        <Skeleton width="50%" height={12} />
      </Column>
      <Skeleton width={60} height={28} radius={14} />
    </Row>
  </SkeletonCards>
)

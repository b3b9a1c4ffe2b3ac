import { radii } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { SkeletonCards } from '@/toolkit/ui/states/SkeletonCards'

interface Props {
  /** Makes room for the owner's buttons to boost and share. */
  hasTools?: boolean
}

/** Grey shapes in the place of the cards of events or deals, while a list of them loads. */
export const ItemCardSkeletons = ({ hasTools }: Props) => (
  <SkeletonCards rows={4} gap={8}>
    <Row gap={12} align="start">
      <Skeleton width={112} height={136} radius={radii.card} />
      <Column fill gap={8}>
        <Skeleton width="60%" height={12} />
        <Skeleton width="90%" height={20} />
        <Skeleton height={14} />
        <Skeleton width="70%" height={14} />
      </Column>
    </Row>
    <Row style={{ height: hasTools ? 72 : 32 }} />
  </SkeletonCards>
)

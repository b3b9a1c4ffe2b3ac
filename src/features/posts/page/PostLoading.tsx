import { edge } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'

/** The shapes of a post's page while it loads. */
export const PostLoading = () => (
  <Column accessible role="progressbar" aria-label="Loading" gap={12} pad={edge}>
    <Row gap={12}>
      <Skeleton width={40} height={40} radius={20} />
      <Column gap={8}>
        <Skeleton width={140} height={12} />
        <Skeleton width={90} height={10} />
      </Column>
    </Row>
    <Skeleton width="80%" height={16} />
    <Skeleton width="60%" height={16} />
    <Skeleton height={300} radius={10} />
  </Column>
)

import { edge } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'
import { coverHeight } from './CommunityHead'

/** Grey shapes of a community's page. */
export const CommunityLoading = () => (
  <Column role="progressbar" aria-label="Loading">
    <Skeleton height={coverHeight} radius={0} />
    <Column gap={16} padX={edge} padY={16}>
      <Skeleton width="65%" height={24} />
      <Row justify="between">
        <Skeleton width={140} height={32} radius={16} />
        <Skeleton width={80} height={28} radius={14} />
      </Row>
      <Column gap={8}>
        <Skeleton width="95%" height={12} />
        <Skeleton width="60%" height={12} />
      </Column>
      <Skeleton height={40} radius={8} />
    </Column>
  </Column>
)

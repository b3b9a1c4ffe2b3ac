import { edge } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { usePictureHeight } from '@/toolkit/ui/media/PictureSheet'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'

/** Grey shapes of an event's page. */
export const EventLoading = () => (
  <Column role="progressbar" aria-label="Loading">
    <Skeleton height={usePictureHeight()} radius={0} />
    <Column gap={24} padX={edge} padY={24}>
      <Skeleton width="65%" height={24} />
      {[0, 1].map((row) => (
        <Row key={row} gap={12}>
          <Skeleton width={40} height={40} radius={8} />
          <Column fill gap={8}>
            <Skeleton width="55%" height={14} />
            <Skeleton width="75%" height={12} />
          </Column>
        </Row>
      ))}
    </Column>
  </Column>
)

import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Skeleton } from '@/toolkit/ui/states/Skeleton'

/** Grey shapes in the place of deal cards, while a list of them loads. */
export const DealCardSkeletons = () => (
  <Column accessible role="progressbar" aria-label="Loading" gap={10} padX={10}>
    {Array.from({ length: 4 }, (_, place) => (
      <Row key={place} align="stretch" ground="surface" radius="card" style={{ height: 196 }}>
        <Skeleton width="38%" height={196} radius={10} />
        <Column fill gap={10} pad={12}>
          <Skeleton width="80%" height={16} />
          <Skeleton height={12} />
          <Skeleton width="60%" height={12} />
          <Skeleton width="50%" height={20} />
        </Column>
      </Row>
    ))}
  </Column>
)

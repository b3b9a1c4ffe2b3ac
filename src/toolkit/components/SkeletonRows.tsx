import { Column, Row } from './Box'
import { Skeleton } from './Skeleton'

/** Rows of a list while it loads. `picture` is the size of what stands at their left. */
export const SkeletonRows = ({ rows = 6, picture = 64 }: { rows?: number; picture?: number }) => (
  <Column aria-busy aria-label="Loading" pad={16} gap={16}>
    {Array.from({ length: rows }, (_, index) => (
      <Row key={index} gap={12}>
        <Skeleton width={picture} height={picture} radius={picture > 40 ? 8 : picture / 2} />
        <Column fill gap={8}>
          <Skeleton width="70%" height={12} />
          <Skeleton width="40%" height={10} />
        </Column>
      </Row>
    ))}
  </Column>
)

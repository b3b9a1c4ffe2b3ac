import { edge } from '@/toolkit/theme/tokens'
import { Column, Row } from '../layout/Box'
import { Skeleton } from '../states/Skeleton'

interface Props {
  hasPictures?: boolean
  hasSearch?: boolean
}

/** A `CategoryList` while its categories load. */
export const CategorySkeletons = ({ hasPictures = true, hasSearch = true }: Props) => (
  <Column role="progressbar" aria-label="Loading" padX={edge}>
    {hasSearch && (
      <Column padY={8}>
        <Skeleton height={40} radius={8} />
      </Column>
    )}
    {Array.from({ length: 9 }, (_, index) => (
      <Row key={index} gap={12} style={{ height: 53 }}>
        {hasPictures && <Skeleton width={28} height={28} radius={14} />}
        <Skeleton width="45%" height={14} />
      </Row>
    ))}
  </Column>
)

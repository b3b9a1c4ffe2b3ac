import type { Space } from '@/toolkit/theme/tokens'
import { Column, Row } from '../layout/Box'
import { Skeleton } from './Skeleton'

interface RowProps {
  /** Size of what stands at the left of each row; 0 for nothing. */
  pictureSize?: number
  /** For a picture that isn't square. */
  pictureWidth?: number
}

interface Props extends RowProps {
  rows?: number
  /** The space above the first row. */
  top?: Space
}

/** Rows of a list while it loads. */
export const SkeletonRows = ({ rows = 6, top = 16, ...row }: Props) => (
  <Column role="progressbar" aria-label="Loading" padX={16} gap={16} style={{ paddingTop: top, paddingBottom: 16 }}>
    {Array.from({ length: rows }, (_, index) => (
      <SkeletonRow key={index} {...row} />
    ))}
  </Column>
)

export const SkeletonRow = ({ pictureSize = 64, pictureWidth = pictureSize }: RowProps) => (
  <Row gap={12}>
    {pictureSize > 0 && (
      <Skeleton width={pictureWidth} height={pictureSize} radius={pictureSize > 50 ? 8 : pictureSize / 2} />
    )}
    <Column fill gap={8}>
      <Skeleton width="70%" height={12} />
      <Skeleton width="40%" height={10} />
    </Column>
  </Row>
)

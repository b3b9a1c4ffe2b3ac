import type { Space } from '@/toolkit/theme/tokens'
import { Column, Row } from '../layout/Box'
import { Skeleton } from './Skeleton'

interface Props {
  rows?: number
  /** Size of what stands at the left of each row; 0 for nothing. */
  pictureSize?: number
  /** For a picture that isn't square. */
  pictureWidth?: number
  /** The space above the first row. */
  top?: Space
}

/** Rows of a list while it loads. */
export const SkeletonRows = ({ rows = 6, pictureSize = 64, pictureWidth = pictureSize, top = 16 }: Props) => (
  <Column
    accessible
    role="progressbar"
    aria-label="Loading"
    padX={16}
    gap={16}
    style={{ paddingTop: top, paddingBottom: 16 }}
  >
    {Array.from({ length: rows }, (_, index) => (
      <Row key={index} gap={12}>
        {pictureSize > 0 && (
          <Skeleton width={pictureWidth} height={pictureSize} radius={pictureSize > 44 ? 8 : pictureSize / 2} />
        )}
        <Column fill gap={8}>
          <Skeleton width="70%" height={12} />
          <Skeleton width="40%" height={10} />
        </Column>
      </Row>
    ))}
  </Column>
)

import { Column } from '../layout/Box'
import { Card } from '../layout/Card'
import { SkeletonRow } from './SkeletonRows'

/** Rows that have a card each, while their list loads. */
export const SkeletonCards = ({ rows = 6, pictureSize = 64 }: { rows?: number; pictureSize?: number }) => (
  <Column accessible role="progressbar" aria-label="Loading" gap={10} padX={10}>
    {Array.from({ length: rows }, (_, index) => (
      <Card key={index}>
        <SkeletonRow pictureSize={pictureSize} />
      </Card>
    ))}
  </Column>
)

import type { ReactNode } from 'react'
import type { Space } from '@/toolkit/theme/tokens'
import { Column } from '../layout/Box'
import { Card } from '../layout/Card'
import { SkeletonRow } from './SkeletonRows'

interface Props {
  rows?: number
  /** Between the shapes in a card. */
  gap?: Space
  pictureSize?: number
  /** The shapes of one card, where a picture beside two lines isn't like it. */
  children?: ReactNode
}

/** Rows that have a card each, while their list loads. */
export const SkeletonCards = ({ rows = 6, gap, pictureSize, children }: Props) => (
  <Column role="progressbar" aria-label="Loading" gap={10} padX={10}>
    {Array.from({ length: rows }, (_, index) => (
      <Card key={index} gap={gap}>
        {children ?? <SkeletonRow pictureSize={pictureSize} />}
      </Card>
    ))}
  </Column>
)

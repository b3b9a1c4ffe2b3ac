import type { ReactNode } from 'react'
import { edge } from '@/toolkit/theme/tokens'
import { Heading } from '../text/Heading'
import { Row } from './Box'
import { Card } from './Card'
import { MoneyRows, type MoneyRowsProps } from './MoneyRows'

interface Props extends Partial<Omit<MoneyRowsProps, 'title'>> {
  title: string
  /** A mark beside the title. */
  right?: ReactNode
  /** Below the rows. */
  children?: ReactNode
}

/** The card of an order's page, or of what is like one, that tells what it costs or gives back. */
export const MoneyCard = ({ title, right, rows, total, children }: Props) => (
  <Card role="group" aria-label={title} padX={edge} gap={4}>
    <Row gap={12} justify="between">
      <Heading>{title}</Heading>
      {right}
    </Row>
    {rows && <MoneyRows rows={rows} total={total} />}
    {children}
  </Card>
)

import type { ReactNode } from 'react'
import type { Lines } from '@/features/orderRecord/moneyLines'
import { edge } from '@/toolkit/theme/tokens'
import { Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { MoneyRows } from '@/toolkit/ui/layout/MoneyRows'
import { Heading } from '@/toolkit/ui/text/Heading'

interface Props {
  title: string
  /** A mark beside the title. */
  right?: ReactNode
  rows?: Lines
  /** Below the rows. */
  children?: ReactNode
}

export const MoneyCard = ({ title, right, rows, children }: Props) => (
  <Card role="group" aria-label={title} padX={edge} gap={4}>
    <Row gap={12} justify="between">
      <Heading>{title}</Heading>
      {right}
    </Row>
    {rows && <MoneyRows rows={rows} />}
    {children}
  </Card>
)

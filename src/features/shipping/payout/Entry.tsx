import type { ReactNode } from 'react'
import { formatDay } from '@/toolkit/rules/dates'
import { edge } from '@/toolkit/theme/tokens'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Text } from '@/toolkit/ui/text/Text'

/** A labelled value of an entry. */
export const Fact = ({ label, value }: { label: string; value: string }) => (
  <Row gap={8} align="start" style={{ flexShrink: 1 }}>
    <Text weight="semiBold">{label}</Text>
    <Text color="secondary" style={{ flexShrink: 1 }}>
      {value}
    </Text>
  </Row>
)

interface Props {
  /** Stands above the date. */
  number?: ReactNode
  /** A time of the server. */
  createdAt: string
  amount: string
  color: 'good' | 'error'
  children: ReactNode
}

/** A payout or a payment in its list. */
export const Entry = ({ number, createdAt, amount, color, children }: Props) => (
  <Column padX={edge}>
    <Divider />
    <Column gap={8} padY={12}>
      <Row gap={12} align="start">
        <Column fill gap={2}>
          {number}
          <Fact label="Date" value={formatDay(createdAt)} />
        </Column>
        <Text variant="heading" color={color} style={{ fontVariant: ['tabular-nums'] }}>
          {amount}
        </Text>
      </Row>
      {children}
    </Column>
  </Column>
)

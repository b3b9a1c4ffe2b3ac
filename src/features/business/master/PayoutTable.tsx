import { useState } from 'react'
import type { ViewStyle } from 'react-native'
import type { usePayoutList } from '@/features/shipping/usePayoutList'
import { formatDay } from '@/toolkit/rules/dates'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { Text } from '@/toolkit/ui/text/Text'

const rowsPerPage = 6

/** The user's payouts and refunds, a few at a time. */
export function PayoutTable({ payouts }: { payouts: ReturnType<typeof usePayoutList> }) {
  const { rows } = payouts
  const [chosen, setPage] = useState(1)
  const last = Math.max(1, Math.ceil(rows.length / rowsPerPage))
  // A reload may have brought fewer.
  const page = Math.min(chosen, last)

  return (
    <Column>
      <Line isHeader cells={['Name', 'Date', 'A/C No.', 'Payout Balance']} />
      {rows.slice((page - 1) * rowsPerPage, page * rowsPerPage).map((row) => (
        <Column key={row.id}>
          <Line
            cells={[
              `${row.isRefund ? 'Refund' : 'Pay'} #${row.number}`,
              formatDay(row.create_at),
              row.account_no,
              `$ ${row.remaining_balance}`,
            ]}
          />
          <Divider />
        </Column>
      ))}
      {rows.length > 0 ? (
        <Row gap={12} justify="end" padY={12}>
          <AppButton kind="smallOutline" label="Previous" disabled={page === 1} onPress={() => setPage(page - 1)} />
          <Text variant="title">{page}</Text>
          <AppButton kind="smallOutline" label="Next" disabled={page === last} onPress={() => setPage(page + 1)} />
        </Row>
      ) : (
        <Column align="center" padY={24}>
          <Placeholder request={payouts} skeleton={<Spinner />}>
            <Text>No Payouts Yet.</Text>
          </Placeholder>
        </Column>
      )}
    </Column>
  )
}

const widths: ViewStyle['width'][] = ['27%', '23%', '31%', '19%']

const Line = ({ cells, isHeader }: { cells: string[]; isHeader?: boolean }) => (
  <Row ground={isHeader ? 'page' : undefined} padY={12}>
    {cells.map((cell, place) => (
      <Column key={place} padX={4} style={{ width: widths[place] }}>
        <Text variant="note" weight={isHeader ? 'semiBold' : undefined}>
          {cell}
        </Text>
      </Column>
    ))}
  </Row>
)

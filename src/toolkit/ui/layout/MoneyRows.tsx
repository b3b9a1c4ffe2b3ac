import { dollars } from '@/toolkit/rules/money'
import { Text } from '../text/Text'
import { Column } from './Box'
import { Divider } from './Divider'
import { LabelValue, type LabelValueProps } from './LabelValue'

/** An amount in dollars, a value in its own words ("Free", a count), or a remark across the whole line. */
export type MoneyRow =
  (Omit<LabelValueProps, 'value'> & ({ amount: number | string } | { value: string | number })) | { note: string }

export interface MoneyRowsProps {
  title?: string
  /** A row that doesn't apply is `false`: `isShipped && { label: 'Shipping', amount }`. */
  rows: readonly (MoneyRow | false | null | undefined)[]
  total?: MoneyRow
}

function Line({ row, total }: { row: MoneyRow; total?: boolean }) {
  if ('note' in row) {
    return (
      <Text variant="note" color="action" style={{ paddingVertical: 6 }}>
        {row.note}
      </Text>
    )
  }
  const value = 'amount' in row ? dollars(row.amount) : row.value
  return <LabelValue label={row.label} value={value} look={row.look} total={total ?? row.total} />
}

/** Labelled amounts, and their total below a line. It draws them and adds nothing up. */
export const MoneyRows = ({ title, rows, total }: MoneyRowsProps) => (
  <Column role="group" aria-label={title}>
    {title ? (
      <Column gap={8} style={{ paddingVertical: 8 }}>
        <Text variant="heading" accessibilityRole="header">
          {title}
        </Text>
        <Divider />
      </Column>
    ) : null}
    {rows.map((row, place) => row && <Line key={place} row={row} />)}
    {total && <Line row={total} total />}
  </Column>
)

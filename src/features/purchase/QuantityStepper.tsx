import { Stepper } from '@/toolkit/ui/choices/Stepper'
import { Text } from '@/toolkit/ui/text/Text'

interface Props {
  value: number
  onChange: (count: number) => void
  /** The most that can be chosen. */
  stock: number
}

/** A count between one and the stock. */
export const QuantityStepper = ({ value, onChange, stock }: Props) =>
  stock === 0 ? (
    <Text variant="title" color="error">
      Out of Stock
    </Text>
  ) : (
    <Stepper label="Quantity" value={value} onChange={onChange} most={stock} />
  )

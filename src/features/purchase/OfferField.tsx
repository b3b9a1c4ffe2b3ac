import { AmountField } from '@/toolkit/ui/fields/AmountField'
import { Column } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

type Props = Omit<Parameters<typeof AmountField>[0], 'label'> & {
  /** What one piece costs. */
  price: string
}

/** The amount offered for one piece. */
export const OfferField = ({ price, ...field }: Props) => (
  <Column gap={4}>
    <AmountField label="Offer" placeholder="Offer Amount" {...field} />
    <Text variant="note" color="secondary">{`Original Price : $ ${price}`}</Text>
  </Column>
)

import { Column } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

const firstNote = {
  before: '1. Only delivery order will be canceled. Item(s) order still stays.',
  after: '1. Only delivery order is canceled. Item(s) order has not been cancelled.',
}

const otherNotes = [
  '2. To cancel Item(s) order and receive full refund, please contact Seller.',
  '3. Final total refund including delivery fee will be processed once Item(s) order is complete or canceled. ',
  '4. Check Refund Help page or contact support for more details/ inquiry.',
]

/** What it means for the buyer that only the delivery is cancelled. */
export const CancelDeliveryNotes = ({ when }: { when: keyof typeof firstNote }) => (
  <Column gap={4}>
    <Text weight="bold">Note:-</Text>
    {[firstNote[when], ...otherNotes].map((note) => (
      <Text key={note} variant="note" style={{ marginLeft: 8 }}>
        {note}
      </Text>
    ))}
  </Column>
)

import { useNavigation } from '@react-navigation/native'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { mayRefundInPart } from '@/features/orderRecord/rules/mayCancel'
import type { Order } from '@/features/orderRecord/types'
import { QuantityStepper } from '@/features/purchase/QuantityStepper'
import type { ScreenProps } from '@/navigation/routes'
import { useForm } from '@/toolkit/forms/useForm'
import { amountOf } from '@/toolkit/rules/money'
import { LoadedPage } from '@/toolkit/screens/LoadedPage'
import { useDetail } from '@/toolkit/screens/useDetail'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { plainChoices } from '@/toolkit/ui/choices/choice'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Text } from '@/toolkit/ui/text/Text'

const reasons = plainChoices([
  'Item is Damaged.',
  'Item out of stock or sold out.',
  'Buyer asked to cancel item(s).',
  'Buyers Shipping address was wrong.',
])

/** The seller's first step of a refund: how many pieces, and why. */
export default function ChooseRefund({ route }: ScreenProps<'CancelAndRedundStepOne'>) {
  useLoginGate()
  const detail = useDetail(orderDetails, route.params.order_id)
  return (
    <Column fill ground="surface">
      <HeaderBar title="Cancel & Refund" />
      {detail.data ? <RefundForm order={detail.data} /> : <LoadedPage request={detail} />}
    </Column>
  )
}

function RefundForm({ order }: { order: Order }) {
  const { order_id } = order
  const navigation = useNavigation()
  const bought = amountOf(order.quantity)

  const form = useForm({
    initial: { quantity: bought, reason: '' },
    rules: ({ quantity, reason }) => [
      [order.quantity !== '', 'Please enter quantity.', 'quantity'],
      [quantity > 0, 'Quantity cannot be 0.', 'quantity'],
      [reason !== '', 'Please select a reason.', 'reason'],
    ],
    send: (choices) => ({ next: () => navigation.navigate('CancelAndRedundStepTwo', { order_id, ...choices }) }),
  })

  const buttons = (
    <BottomBar>
      <AppButton fill kind="secondary" label="CANCEL" onPress={() => navigation.goBack()} />
      <AppButton fill label="NEXT" onPress={form.submit} />
    </BottomBar>
  )

  return (
    <KeyboardPage gap={24} footer={buttons}>
      <Column gap={8}>
        <Text variant="title">Refund Quantity</Text>
        <Row gap={16} wrap>
          {mayRefundInPart(order) && bought > 0 && <QuantityStepper stock={bought} {...form.field('quantity')} />}
          {order.quantity ? <Text color="secondary">{`Buy Quantity : ${order.quantity}`}</Text> : null}
        </Row>
      </Column>
      <SelectField
        label="Reason"
        placeholder="Please select reason"
        title="Select reason"
        items={reasons}
        {...form.field('reason')}
      />
    </KeyboardPage>
  )
}

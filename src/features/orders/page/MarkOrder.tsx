import { useNavigation } from '@react-navigation/native'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { useAppDispatch } from '@/core/store/hooks'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Text } from '@/toolkit/ui/text/Text'
import { handOverWithoutDriver, readyForPickUpPrivateVendorOrder } from '../requests'

const forGood =
  'Note: You can not undo after clicking confirm and will require to contact Vicinora support for any changes.'

const marks = {
  /** For a seller whose own place is the drop-off point, and who so has no vendor to do it for them. */
  readyForPickUp: {
    note: '',
    label: 'Mark Ready for PickUp',
    question: 'Do you want to mark order ready for pick-up ?',
    explanation: ` We will inform Buyer, that order is ready for pick-up. \n \n${forGood}`,
    send: readyForPickUpPrivateVendorOrder,
    closesPage: true,
  },
  handOver: {
    note: 'The buyer has cancelled the delivery. Hand over the item(s) in another way, or cancel the order.',
    label: 'Mark Handed Over',
    question: 'Does the buyer have the item(s) ?',
    explanation: `The order is complete then, and the buyer is refunded for the cancelled delivery.\n\n${forGood}`,
    send: handOverWithoutDriver,
    closesPage: false,
  },
}

/** What only the seller can say of an order. */
export function MarkOrder({ order_id, as }: { order_id: string; as: keyof typeof marks }) {
  const { note, label, question, explanation, send, closesPage } = marks[as]
  const dispatch = useAppDispatch()
  const navigation = useNavigation()

  const [mark, isBusy] = useSubmit(async () => {
    const { failure } = await send(order_id)
    // After a refusal too: either way the page is out of date.
    if (failure) return
    if (closesPage) navigation.goBack()
    else await dispatch(orderDetails.ask(order_id))
  })

  const ask = async () => {
    if (await askToConfirm(question, explanation)) mark()
  }

  return (
    <>
      {note !== '' && <Text color="secondary">{note}</Text>}
      <AppButton label={label} busy={isBusy} onPress={ask} />
    </>
  )
}

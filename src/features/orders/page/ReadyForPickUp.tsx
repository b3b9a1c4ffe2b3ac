import { useNavigation } from '@react-navigation/native'
import { askToConfirm } from '@/core/signals/askToConfirm'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { readyForPickUpPrivateVendorOrder } from '../requests'

const explanation =
  ' We will inform Buyer, that order is ready for pick-up. \n \n' +
  'Note: You can not undo after clicking confirm and will require to contact Vicinora support for any changes.'

/** For a seller whose own place is the drop-off point, and who so has no vendor to do it for them. */
export function ReadyForPickUp({ order_id }: { order_id: string }) {
  const navigation = useNavigation()

  const [send, isBusy] = useSubmit(async () => {
    const { failure } = await readyForPickUpPrivateVendorOrder(order_id)
    // After a refusal too: either way the page is out of date.
    if (!failure) navigation.goBack()
  })

  const ask = async () => {
    if (await askToConfirm('Do you want to mark order ready for pick-up ?', explanation)) send()
  }

  return <AppButton label="Mark Ready for PickUp" busy={isBusy} onPress={ask} />
}

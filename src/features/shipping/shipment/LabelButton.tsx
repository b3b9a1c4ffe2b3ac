import { askToConfirm } from '@/core/signals/askToConfirm'
import { alert } from '@/core/signals/overlays'
import { useAppDispatch } from '@/core/store/hooks'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import type { Order } from '@/features/orderRecord/types'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { openWebLink } from '@/toolkit/outside/openLinks'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { ship } from './ship'

const generated =
  'Your shipping label has been generated successfully. \n Press download to download the shipping label.'

/** Buys the label for the rate that the buyer has paid. */
export function LabelButton({ order }: { order: Order }) {
  const dispatch = useAppDispatch()

  const [buy, isBusy] = useSubmit(async () => {
    const labelled = await ship(order, { rate_object_id: order.rate_object_id })
    if (!labelled) return
    dispatch(orderDetails.answered(labelled))
    alert('Download Label', generated, [
      { text: 'DOWNLOAD', onClick: () => openWebLink(labelled.label_url) },
      { text: 'LATER' },
    ])
  })

  const ask = async () => {
    const question = 'To generate shipping label, press CONFIRM. '
    if (await askToConfirm('Generate Shipping Label', question, ['CONFIRM', 'LATER'])) buy()
  }

  return <AppButton label="Generate Shipping Label" busy={isBusy} onPress={ask} />
}

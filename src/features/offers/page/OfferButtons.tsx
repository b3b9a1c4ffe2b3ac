import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { foundNothing } from '@/core/api/answer'
import { toast } from '@/core/signals/overlays'
import { readUnderLoader } from '@/core/signals/underLoader'
import { noLongerAvailable } from '@/core/store/detailRecords'
import { useAppDispatch } from '@/core/store/hooks'
import { openOrder } from '@/features/orderRecord/openOrder'
import type { Role } from '@/features/orderRecord/types'
import { fillFlow } from '@/navigation/fillFlow'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { useWhenInFront } from '@/toolkit/forms/useWhenInFront'
import { AppButton, type AppButtonProps } from '@/toolkit/ui/buttons/AppButton'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { getOrderDetailsFromOfferID } from '../requests'
import { isAccepted, offerButtons, type OfferButton } from '../rules/offerState'
import type { Offer } from '../types'
import { cancel, isStillPending } from './answerOffer'
import { OfferRejectMessage } from './OfferRejectMessage'
import { prepareNewOffer } from './prepareNewOffer'

interface Props {
  offer: Offer
  role: Role
  onAccept: () => void
}

/** The buttons that the viewer's side and the offer's status allow. */
export function OfferButtons({ offer, role, onAccept }: Props) {
  const { offer_id, product_id } = offer
  const { phase } = offer.product
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const whenInFront = useWhenInFront()
  const [isRejecting, setRejecting] = useState(false)

  const [onCancel, isCancelling] = useSubmit(async () => {
    if (await dispatch(cancel(offer))) navigation.goBack()
  })
  const [onReject] = useSubmit(async () => setRejecting(await dispatch(isStillPending(offer))))
  const [onMakeNew] = useSubmit(async () => {
    const open = await readUnderLoader(() => dispatch(fillFlow('MakeOffer', { product_id }, prepareNewOffer(offer))))
    if (open) whenInFront(open)
  })
  const [onViewOrder, isFindingOrder] = useSubmit(async () => {
    // A change that wasn't accepted has left its order as it was.
    if (!isAccepted(offer)) return dispatch(openOrder(offer.order_id, navigation, phase))
    const outcome = await getOrderDetailsFromOfferID({ product_id, offer_id }, { phase })
    const { order_id } = outcome.data ?? {}
    if (order_id) whenInFront(() => void dispatch(openOrder(order_id, navigation, phase)))
    else if (outcome.ok || foundNothing(outcome)) toast(noLongerAvailable)
  })

  const buttons: Record<OfferButton, AppButtonProps> = {
    cancel: { label: 'CANCEL OFFER', kind: 'destructive', busy: isCancelling, onPress: onCancel },
    accept: { label: 'ACCEPT', kind: 'good', onPress: onAccept },
    reject: { label: 'REJECT', kind: 'destructive', onPress: onReject },
    viewOrder: { label: 'VIEW ORDER', busy: isFindingOrder, onPress: onViewOrder },
    goBack: { label: 'GO BACK', kind: 'secondary', onPress: navigation.goBack },
    makeNew: { label: 'MAKE NEW OFFER', onPress: onMakeNew },
  }
  const shown = offerButtons(offer, role)

  return (
    <>
      {shown.length > 0 && (
        <BottomBar>
          {shown.map((name) => (
            <AppButton key={name} fill {...buttons[name]} />
          ))}
        </BottomBar>
      )}
      <OfferRejectMessage
        offer={offer}
        visible={isRejecting}
        onClose={() => setRejecting(false)}
        onRejected={navigation.goBack}
      />
    </>
  )
}

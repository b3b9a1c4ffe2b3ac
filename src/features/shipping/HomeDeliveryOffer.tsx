import { useState } from 'react'
import { toast } from '@/core/signals/overlays'
import { asStart } from '@/core/store/drafts'
import { useAppDispatch, useSettings } from '@/core/store/hooks'
import type { AppThunk } from '@/core/store/state'
import { checkOrderStatus } from '@/features/orderRecord/checkOrderStatus'
import type { Order } from '@/features/orderRecord/types'
import { fillFlow } from '@/navigation/fillFlow'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { useWhenInFront } from '@/toolkit/forms/useWhenInFront'
import type { IconName } from '@/toolkit/theme/icons'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { askAmount } from './homeDelivery/askAmount'
import { changeHomeDelivery } from './homeDeliverySlice'
import { isFree, mayAddDelivery } from './rules/addedDelivery'

/** The buyer's button for having a pick-up order brought home. The page draws it while `mayAddDelivery`. */
export function HomeDeliveryOffer({ order }: { order: Order }) {
  const { order_id } = order
  const dispatch = useAppDispatch()
  const settings = useSettings()
  const whenInFront = useWhenInFront()
  const [isOpen, setOpen] = useState(false)
  const [deliveryAmount, setAmount] = useState('')
  const { closeThen, onClosed } = useCloseThen(() => setOpen(false))

  const [open, isPricing] = useSubmit(async () => {
    const amount = await askAmount(order)
    if (!amount) return toast('Some error occurred. Please try again.')
    setAmount(amount)
    whenInFront(() => setOpen(true))
  })

  const fill: AppThunk<boolean> = async (dispatch) => {
    dispatch(asStart(changeHomeDelivery({ deliveryAmount })))
    return (await dispatch(checkOrderStatus(order_id, mayAddDelivery))) !== null
  }
  const addAddress = async () => {
    const open = await dispatch(fillFlow('AddHomeDeliveryAddress', { order_id }, fill))
    if (open) whenInFront(open)
  }

  if (!settings) return null
  const price = isFree({ deliveryAmount }) ? 'Free' : `$ ${deliveryAmount}`
  return (
    <>
      <AppButton fill label="HOME DELIVERY" busy={isPricing} onPress={open} />
      <Dialog title="Home Delivery" visible={isOpen} onClose={() => setOpen(false)} onClosed={onClosed}>
        <Column gap={16}>
          <Point
            icon="truck-delivery"
            text={`${price} Home Delivery available to nearby areas from selected pick-up location.`}
          />
          <Point
            icon="calendar-time"
            text={`${settings.delivery_day} day(s) delivery after seller drop-off to selected location.`}
          />
          <Point icon="home" text="Want it at home ? - Enter delivery address to check eligibility" />
          <AppButton label="ADD ADDRESS" onPress={() => closeThen(addAddress)} />
        </Column>
      </Dialog>
    </>
  )
}

const Point = ({ icon, text }: { icon: IconName; text: string }) => (
  <Row gap={12} align="start">
    <Icon name={icon} size={20} />
    <Text style={{ flex: 1 }}>{text}</Text>
  </Row>
)

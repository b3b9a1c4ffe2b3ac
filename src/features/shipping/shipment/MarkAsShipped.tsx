import { useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { orderDetails } from '@/features/orderRecord/orderDetails'
import type { Order } from '@/features/orderRecord/types'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { firstFailing } from '@/toolkit/rules/firstFailing'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { plainChoices } from '@/toolkit/ui/choices/choice'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { Text } from '@/toolkit/ui/text/Text'
import { ship } from './ship'

const other = 'OTHER'
const carriers = plainChoices(['USPS', 'FEDEX', 'UPS', 'DHL', other])

const empty = { trackingNumber: '', carrier: '', otherCarrier: '' }

/** For a seller who has sent the parcel with a carrier of their own. */
export function MarkAsShipped({ order }: { order: Order }) {
  const dispatch = useAppDispatch()
  const [isOpen, setOpen] = useState(false)
  const [values, setValues] = useState(empty)
  const [error, setError] = useState('')
  const { closeThen, onClosed } = useCloseThen(() => setOpen(false))
  const { trackingNumber, carrier, otherCarrier } = values

  const field = (name: keyof typeof empty) => ({
    value: values[name],
    onChange: (value: string) => {
      setValues({ ...values, [name]: value })
      setError('')
    },
  })

  const [send, isBusy] = useSubmit(async () => {
    const shipped = await ship(order, {
      title: '',
      free_shipping: order.product?.shipsFree ? '1' : undefined,
      tracking_no: trackingNumber,
      shipping_carrier: carrier === other ? otherCarrier : carrier,
    })
    // The page stops drawing this block when it learns of the new status.
    if (shipped) closeThen(() => dispatch(orderDetails.answered(shipped)))
    else setError('Something went wrong.')
  })

  const submit = () => {
    const problem = firstFailing([
      [trackingNumber.trim() !== '', 'Tracking number is mandatory.'],
      [carrier !== '', 'Please select a carrier.'],
      [carrier !== other || otherCarrier.trim() !== '', 'Please enter carrier.'],
    ])
    setError(problem ?? '')
    if (!problem) send()
  }

  const startOver = () => {
    setOpen(false)
    setValues({ ...empty, otherCarrier })
    setError('')
  }

  return (
    <>
      <AppButton label="Mark As Shipped" onPress={() => setOpen(true)} />
      <Dialog
        title="Shipping Details"
        visible={isOpen}
        onClose={() => setOpen(false)}
        onCross={startOver}
        onClosed={onClosed}
      >
        <Column gap={16}>
          <TextField
            label="Tracking Number"
            placeholder="Enter Tracking Number"
            maxLength={40}
            autoCorrect={false}
            onSubmit={submit}
            {...field('trackingNumber')}
          />
          <SelectField
            label="Shipping Carrier"
            placeholder="Select Carrier"
            title="Select Carrier"
            items={carriers}
            {...field('carrier')}
          />
          {carrier === other && (
            <TextField
              label="Other Shipping Carrier"
              placeholder="Enter Shipping Carrier"
              maxLength={40}
              onSubmit={submit}
              {...field('otherCarrier')}
            />
          )}
          {error !== '' && (
            <Text color="error" role="alert">
              {error}
            </Text>
          )}
          <Text variant="note" color="secondary">
            Note:- Once marked as shipped then status can not be reverted back.
          </Text>
          <AppButton label="Mark as Shipped" busy={isBusy} onPress={submit} />
        </Column>
      </Dialog>
    </>
  )
}

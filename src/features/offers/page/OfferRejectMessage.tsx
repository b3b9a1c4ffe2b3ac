import { useState } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { plainChoices } from '@/toolkit/ui/choices/choice'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { isPending } from '../rules/offerState'
import type { Offer } from '../types'
import { reject } from './answerOffer'

/** They are sent as they stand, with their blanks. */
const reasons = plainChoices([
  'Item Sold Out ',
  'Seller not available to Drop-off or Ship item',
  'Offered price is low ',
  'Item not available for sale',
])

interface Props {
  offer: Offer
  visible: boolean
  onClose: () => void
  /** Called once the dialog has closed. */
  onRejected: () => void
}

/** Asks the seller for a reason, and rejects the offer. */
export function OfferRejectMessage({ offer, visible, onClose, onRejected }: Props) {
  const dispatch = useAppDispatch()
  const [reason, setReason] = useState('')
  const [error, setError] = useState('')
  const { closeThen, onClosed } = useCloseThen(onClose)

  const [submit, isBusy] = useSubmit(async () => {
    if (!reason) return setError('Select a reason.')
    setError('')
    if (await dispatch(reject(offer, reason))) closeThen(onRejected)
    else setError('Some error occurred.')
  })

  const choose = (chosen: string) => {
    setReason(chosen)
    setError('')
  }
  const close = () => {
    if (isBusy) return
    setError('')
    onClose()
  }

  return (
    // The offer may end meanwhile, be it by this.
    <Dialog title="Reject Offer" visible={visible && (isBusy || isPending(offer))} onClose={close} onClosed={onClosed}>
      <Column gap={16}>
        <SelectField
          label="Reason"
          title="Select reason"
          placeholder="Please select reason"
          items={reasons}
          value={reason}
          onChange={choose}
          error={error}
        />
        <Row gap={12}>
          <AppButton fill label="Yes" busy={isBusy} onPress={submit} />
          <AppButton fill kind="secondary" label="No" disabled={isBusy} onPress={close} />
        </Row>
      </Column>
    </Dialog>
  )
}

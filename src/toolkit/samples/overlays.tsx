import { useState } from 'react'
import { alert, toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import { BackgroundUploadActions } from '@/toolkit/upload/backgroundUpload'
import { mediaAddress } from '../rules/media'
import { noSchedule } from '../rules/schedule'
import { AppButton } from '../ui/buttons/AppButton'
import { FormBar } from '../ui/buttons/FormBar'
import { Chip } from '../ui/choices/Chip'
import { TextField } from '../ui/fields/TextField'
import { KeyboardPage } from '../ui/keyboard/KeyboardPage'
import { Column, Row } from '../ui/layout/Box'
import { HeaderBar } from '../ui/layout/HeaderBar'
import { QrCard } from '../ui/media/QrCard'
import { ActionSheet } from '../ui/overlays/ActionSheet'
import { BottomSheet } from '../ui/overlays/BottomSheet'
import { Dialog } from '../ui/overlays/Dialog'
import { ModalContainer } from '../ui/overlays/ModalContainer'
import { ScheduleDialog } from '../ui/overlays/ScheduleDialog'
import { SuccessCard } from '../ui/overlays/SuccessCard'
import { D2DAvailableSendThisMessageToSellerComponent } from '../ui/text/D2DAvailableSendThisMessageToSellerComponent'
import { Group } from './Group'

const nothing = () => {}

const askToDiscard = () =>
  alert('Discard', 'Are you sure you want to discard changes ?', [
    { text: 'Yes', onClick: () => toast('Discarded.') },
    { text: 'No', onClick: () => toast('Kept.'), isWayOut: true },
  ])

const askSeller = () =>
  alert(
    'Delivery - Door To Door',
    <D2DAvailableSendThisMessageToSellerComponent />,
    [{ text: 'SEND' }, { text: 'LATER' }],
    true,
  )

const loadForASecond = () => void underLoader(new Promise((resolve) => setTimeout(resolve, 1000)))

export function Notices() {
  const dispatch = useAppDispatch()
  const failToUpload = () => {
    const added = [{ uri: mediaAddress('products/amphora.webp'), video: false }]
    dispatch(BackgroundUploadActions.addVideoUploadData({ post_id: '1001', post_type: '4', added, removed: [] }))
  }
  return (
    <Group title="toast, alert, underLoader, BackGroundVideoUpload">
      <Row wrap gap={8}>
        <Chip label="Neutral" onPress={() => toast('Copy Address.')} />
        <Chip label="Success" onPress={() => toast('Listing deleted successfully.', { type: 'success' })} />
        <Chip label="Warning" onPress={() => toast('Please select a date.', { type: 'warning' })} />
        <Chip label="Danger" onPress={() => toast('Please enter valid email address.', { type: 'danger' })} />
        <Chip label="Alert" onPress={askToDiscard} />
        <Chip label="Alert with a cross" onPress={askSeller} />
        <Chip label="Loader" onPress={loadForASecond} />
        <Chip label="Failed upload" onPress={failToUpload} />
      </Row>
    </Group>
  )
}

const event = { event_name: 'Street fair', qrcode: '1', sharable_link: 'https://vicinora.example/app/eventdetails/1' }

const overlays = [
  'BottomSheet',
  'ActionSheet',
  'Dialog',
  'ModalContainer',
  'ScheduleDialog',
  'SuccessCard',
  'QrCard',
  'QrCard without a link',
] as const

export function Sheets() {
  const [open, setOpen] = useState<(typeof overlays)[number] | null>(null)
  const [days, setDays] = useState('This Week')
  const [price, setPrice] = useState('')
  const [schedule, setSchedule] = useState(noSchedule)
  const close = () => setOpen(null)
  const shown = (name: (typeof overlays)[number]) => ({ visible: open === name, onClose: close })
  return (
    <Group title="Sheets, dialogs, pages above the page">
      <Row wrap gap={8}>
        {overlays.map((name) => (
          <Chip key={name} label={name} onPress={() => setOpen(name)} />
        ))}
      </Row>
      <BottomSheet {...shown('BottomSheet')} title="Date" action={{ label: 'DONE' }}>
        <Row wrap gap={8}>
          {['All', 'Today', 'This Week', 'This Month', 'Next Month', 'Select Date'].map((label) => (
            <Chip key={label} kind="option" label={label} chosen={label === days} onPress={() => setDays(label)} />
          ))}
        </Row>
      </BottomSheet>
      <ActionSheet
        {...shown('ActionSheet')}
        actions={[
          { label: 'Edit', icon: 'edit', onPress: nothing },
          { label: 'Delete Listing', icon: 'trash', destructive: true, onPress: askToDiscard },
        ]}
      />
      <Dialog {...shown('Dialog')} title="Price">
        <Column gap={16}>
          <TextField label="Highest" value={price} onChange={setPrice} />
          <Row gap={8}>
            <AppButton fill label="Apply" onPress={close} />
            <AppButton fill kind="secondary" label="Clear" onPress={() => setPrice('')} />
          </Row>
        </Column>
      </Dialog>
      <ModalContainer {...shown('ModalContainer')} label="A page of its own">
        <HeaderBar title="A page of its own" />
        <KeyboardPage footer={<FormBar label="Save" onPress={loadForASecond} />}>
          <TextField label="Title" value={price} onChange={setPrice} />
        </KeyboardPage>
      </ModalContainer>
      <ScheduleDialog {...shown('ScheduleDialog')} value={schedule} onChange={setSchedule} />
      <SuccessCard {...shown('SuccessCard')} text="" onDone={() => toast('Done.')} />
      <QrCard {...shown('QrCard')} record={event} />
      <QrCard {...shown('QrCard without a link')} record={{ ...event, sharable_link: '' }} />
    </Group>
  )
}

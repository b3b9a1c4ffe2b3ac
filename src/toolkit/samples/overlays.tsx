import { useState } from 'react'
import { useAppDispatch } from '@/core/hooks'
import { MyLoaderClass, MyPopUpClass, toast } from '@/core/overlays'
import { ActionSheet } from '@/toolkit/components/ActionSheet'
import { AppButton } from '@/toolkit/components/AppButton'
import { BottomSheet } from '@/toolkit/components/BottomSheet'
import { Column, Row } from '@/toolkit/components/Box'
import { CategoryList } from '@/toolkit/components/CategoryList'
import { Chip } from '@/toolkit/components/Chip'
import { D2DAvailableSendThisMessageToSellerComponent } from '@/toolkit/components/D2DAvailableSendThisMessageToSellerComponent'
import { Dialog } from '@/toolkit/components/Dialog'
import { FormBar } from '@/toolkit/components/FormBar'
import { HeaderBar } from '@/toolkit/components/HeaderBar'
import { KeyboardPage } from '@/toolkit/components/KeyboardPage'
import { ModalContainer } from '@/toolkit/components/ModalContainer'
import { QrCard } from '@/toolkit/components/QrCard'
import { ScheduleDialog } from '@/toolkit/components/ScheduleDialog'
import { SuccessCard } from '@/toolkit/components/SuccessCard'
import { TextField } from '@/toolkit/components/TextField'
import { mediaAddress } from '@/toolkit/media'
import { BackgroundUploadActions, UploadPostType } from '@/toolkit/upload/backgroundUpload'
import { Group } from './Group'

const nothing = () => {}

const askToDiscard = () =>
  MyPopUpClass.alert('Discard', 'Are you sure you want to discard changes ?', [{ text: 'Yes' }, { text: 'No' }])

const askSeller = () =>
  MyPopUpClass.alert(
    'Delivery - Door To Door',
    <D2DAvailableSendThisMessageToSellerComponent />,
    [{ text: 'SEND' }, { text: 'LATER' }],
    true,
  )

const loadForASecond = () => {
  MyLoaderClass.load(true)
  setTimeout(() => MyLoaderClass.load(false), 1000)
}

export function Notices() {
  const dispatch = useAppDispatch()
  const failToUpload = () =>
    dispatch(BackgroundUploadActions.addVideoUploadData({ post_id: '0', post_type: UploadPostType.story }))
  return (
    <Group title="Toast, MyPopUpClass, MyLoaderClass, BackGroundVideoUpload">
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

const categories = ['home', 'kitchen', 'books', 'music', 'bikes', 'garden'].map((name) => ({
  category_id: name,
  name: name.replace(/^./, (letter) => letter.toUpperCase()),
  image: mediaAddress(`categories/${name}.webp`),
}))

const overlays = [
  'BottomSheet',
  'ActionSheet',
  'Dialog',
  'ModalContainer',
  'CategoryList',
  'ScheduleDialog',
  'SuccessCard',
  'QrCard',
] as const

export function Sheets() {
  const [open, setOpen] = useState<(typeof overlays)[number] | null>(null)
  const [days, setDays] = useState('This Week')
  const [price, setPrice] = useState('')
  const [schedule, setSchedule] = useState({ date: '', time: '', timeZone: '' })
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
      <ModalContainer {...shown('ModalContainer')}>
        <HeaderBar title="A page of its own" onBack={close} />
        <KeyboardPage footer={<FormBar label="Save" onPress={loadForASecond} />}>
          <TextField label="Title" value={price} onChange={setPrice} />
        </KeyboardPage>
      </ModalContainer>
      <ModalContainer {...shown('CategoryList')}>
        <HeaderBar title="Category" onBack={close} />
        <CategoryList items={categories} onPick={close} />
      </ModalContainer>
      <ScheduleDialog {...shown('ScheduleDialog')} value={schedule} onChange={setSchedule} onSave={close} />
      <SuccessCard {...shown('SuccessCard')} onDone={close} />
      <QrCard {...shown('QrCard')} record={event} />
    </Group>
  )
}

import { useState } from 'react'
import { MyLoaderClass, MyPopUpClass, toast } from '@/core/overlays'
import { AppButton } from '@/toolkit/components/AppButton'
import { BottomSheet } from '@/toolkit/components/BottomSheet'
import { Column, Row } from '@/toolkit/components/Box'
import { Chip } from '@/toolkit/components/Chip'
import { DatePicker } from '@/toolkit/components/DatePicker'
import { Dialog } from '@/toolkit/components/Dialog'
import { HeaderBar } from '@/toolkit/components/HeaderBar'
import { MediaCarousel } from '@/toolkit/components/MediaCarousel'
import { MediaViewer } from '@/toolkit/components/MediaViewer'
import { ModalContainer } from '@/toolkit/components/ModalContainer'
import { OptionSheet } from '@/toolkit/components/OptionSheet'
import { PhotoField } from '@/toolkit/components/PhotoField'
import { PickerListField } from '@/toolkit/components/PickerListField'
import { QrSheet } from '@/toolkit/components/QrSheet'
import { RichText } from '@/toolkit/components/RichText'
import { ScheduleModal } from '@/toolkit/components/ScheduleModal'
import { SuccessCard } from '@/toolkit/components/SuccessCard'
import { Text } from '@/toolkit/components/Text'
import { Group } from './Group'

const nothing = () => {}

const askToDiscard = () =>
  MyPopUpClass.alert('Discard', 'Are you sure you want to discard changes ?', [{ text: 'Yes' }, { text: 'No' }])

const loadForASecond = () => {
  MyLoaderClass.load(true)
  setTimeout(() => MyLoaderClass.load(false), 1000)
}

export const Notices = () => (
  <Group title="Toasts, alert, loader">
    <Row wrap gap={8}>
      <Chip label="Neutral" onPress={() => toast('Copy Address.')} />
      <Chip label="Success" onPress={() => toast('Listing deleted successfully.', { type: 'success' })} />
      <Chip label="Warning" onPress={() => toast('Please select a date.', { type: 'warning' })} />
      <Chip label="Danger" onPress={() => toast('Please enter valid email address.', { type: 'danger' })} />
      <Chip label="Alert" onPress={askToDiscard} />
      <Chip label="Loader" onPress={loadForASecond} />
    </Row>
  </Group>
)

const overlays = ['Bottom sheet', 'Options', 'Dialog', 'Modal page', 'Schedule', 'Success', 'QR code'] as const

export function Sheets() {
  const [open, setOpen] = useState<(typeof overlays)[number] | null>(null)
  const [schedule, setSchedule] = useState({ date: '', time: '', timeZone: '' })
  const close = () => setOpen(null)
  const shown = (name: (typeof overlays)[number]) => ({ visible: open === name, onClose: close })
  return (
    <Group title="Sheets and dialogs">
      <Row wrap gap={8}>
        {overlays.map((name) => (
          <Chip key={name} label={name} onPress={() => setOpen(name)} />
        ))}
      </Row>
      <BottomSheet {...shown('Bottom sheet')} title="Filter" action={{ label: 'Done' }}>
        <Text>What can be set here.</Text>
      </BottomSheet>
      <OptionSheet
        {...shown('Options')}
        options={[
          { label: 'Edit', icon: 'edit', onPress: nothing },
          { label: 'Delete Listing', icon: 'trash', destructive: true, onPress: nothing },
        ]}
      />
      <Dialog {...shown('Dialog')} title="Price">
        <Row gap={8}>
          <AppButton fill title="Apply" onPress={close} />
          <AppButton fill kind="secondary" title="Clear" onPress={close} />
        </Row>
      </Dialog>
      <ModalContainer {...shown('Modal page')}>
        <HeaderBar title="A page of its own" onBack={close} />
      </ModalContainer>
      <ScheduleModal {...shown('Schedule')} value={schedule} onChange={setSchedule} onSave={close} />
      <SuccessCard {...shown('Success')} onDone={close} />
      <QrSheet
        {...shown('QR code')}
        record={{ event_name: 'Street fair', sharable_link: 'https://vicinora.example' }}
      />
    </Group>
  )
}

const ground = (color: string) => ({
  uri: `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" width="400" height="250"><rect width="400" height="250" fill="${color}"/></svg>`)}`,
  video: false,
})
const media = [ground('#CFE1F1'), ground('#F8D9C8'), ground('#D3E0D1')]

export function Media() {
  const [seen, setSeen] = useState<number | null>(null)
  const [photos, setPhotos] = useState<Parameters<typeof PhotoField>[0]['photos']>([])
  const [date, setDate] = useState('')
  const [kind, setKind] = useState('1')
  return (
    <Group title="Media and pickers">
      <MediaCarousel media={media} height={200} radius="card" onPress={setSeen} />
      {seen !== null && <MediaViewer media={media} index={seen} onClose={() => setSeen(null)} />}
      <PhotoField photos={photos} onChange={setPhotos} max={3} />
      <Column gap={12}>
        <DatePicker mode="date" label="Date" value={date} onChange={setDate} />
        <PickerListField
          label="Shift Type"
          value={kind}
          items={['Day Shift', 'Night Shift', 'Weekend'].map((label, index) => ({ label, value: String(index + 1) }))}
          onSelect={setKind}
        />
      </Column>
      <RichText
        html={'<p>Bread from <b>seven</b>, <i>every</i> day. <a href="https://vicinora.example">More</a></p>'}
      />
    </Group>
  )
}

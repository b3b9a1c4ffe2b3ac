import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { fetchSettings } from '@/core/session/settingsSlice'
import { useAppDispatch } from '@/core/store/hooks'
import { useDraftGuard } from '@/navigation/useDraftGuard'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { RichTextField } from '@/toolkit/ui/editor/RichTextField'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { eventPlace } from '../rules/eventCodes'
import { eventRules } from '../rules/formRules'
import { lossOfEvent } from './askToExit'
import { askForFee } from './askForFee'
import { CategoryField } from './CategoryField'
import { useEventDraft } from './eventFormSlice'
import { EventMedia } from './EventMedia'
import { PlaceFields } from './PlaceFields'
import { PrivacyField, TimeZoneField } from './PlainFields'
import { QuickActions } from './QuickActions'
import type { SettingsTab } from './settings/settingsTabs'
import { TimingSelector } from './TimingSelector'

const places = [
  { label: 'Online', value: eventPlace.online },
  { label: 'In Person', value: eventPlace.inPerson },
]

/** All of an event but its settings. What it leads to is the preview, from which the event is saved. */
export function EventForm() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const { draft, onChange } = useEventDraft()
  const isEdit = draft.eventData !== null

  useDraftGuard(lossOfEvent(isEdit))

  // They decide who may format the description.
  useEffect(() => void dispatch(fetchSettings()), [dispatch])

  const mendIn = (quickAction: SettingsTab) => () =>
    navigation.navigate('eventSettingPage', { quickAction, checksFirst: true })

  const form = useForm({
    draft,
    onChange,
    rules: eventRules,
    elsewhere: {
      ticket_link: mendIn('Ticket link'),
      maximum_attendees: mendIn('RSVPs'),
      questions: mendIn('Questionnaire'),
      cost_per_person: mendIn('Cost'),
    },
    send: async () => {
      if (await dispatch(askForFee())) return { next: () => navigation.navigate('eventreview') }
    },
  })
  const { field, set } = form

  const footer = (
    <BottomBar>
      <AppButton fill label={isEdit ? 'Save Changes' : 'Create Event'} disabled={form.isBusy} onPress={form.submit} />
      <AppButton
        fill
        kind="secondary"
        label="Setting"
        disabled={form.isBusy}
        onPress={() => navigation.navigate('eventSettingPage')}
      />
    </BottomBar>
  )

  return (
    <KeyboardPage footer={footer}>
      <EventMedia isNew={!isEdit} {...field('images')} />
      <TextField label="Event title*" maxLength={200} {...field('name')} />
      <TimingSelector
        times={draft}
        onChange={set}
        startError={field('start_date').error}
        endError={field('end_date').error}
      />
      <Row gap={12} align="start">
        <Column fill>
          <CategoryField {...field('category')} />
        </Column>
        <Column fill>
          <TimeZoneField {...field('timezone')} />
        </Column>
      </Row>
      <RichTextField label="Description" {...field('description')} />
      <PlaceFields form={form}>
        {(choose) => (
          <Row gap={12} align="start">
            <Column fill>
              <SelectField label="Where ?" items={places} {...field('type')} onChange={choose} />
            </Column>
            <Column fill>
              <PrivacyField {...field('event_privacy')} />
            </Column>
          </Row>
        )}
      </PlaceFields>
      <QuickActions />
    </KeyboardPage>
  )
}

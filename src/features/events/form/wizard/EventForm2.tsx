import type { ScreenProps } from '@/navigation/routes'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { ticketRules, timeRules } from '../../rules/formRules'
import { useEventDraft } from '../eventFormSlice'
import { PrivacyField, TimeZoneField } from '../PlainFields'
import { MaxCapacity } from '../settings/MaxCapacity'
import { TicketTab } from '../settings/TicketTab'
import { TimingSelector } from '../TimingSelector'
import { WizardStep } from './WizardStep'

/** What it is called, and when. */
export default function EventForm2({ navigation }: ScreenProps<'eventform2'>) {
  const { draft } = useEventDraft()
  return (
    <WizardStep
      title="Event Details"
      rules={(event) => [
        [event.name.trim() !== '', 'Please enter event name', 'name'],
        ...timeRules(event),
        ...ticketRules(event),
      ]}
      send={() => ({ next: () => navigation.navigate('eventform3') })}
    >
      {({ field, set }) => (
        <>
          <TextField label="Event Name*" maxLength={200} {...field('name')} />
          <TimingSelector
            times={draft}
            onChange={set}
            startError={field('start_date').error}
            endError={field('end_date').error}
          />
          <TimeZoneField {...field('timezone')} />
          <PrivacyField {...field('event_privacy')} />
          <MaxCapacity />
          <TicketTab />
        </>
      )}
    </WizardStep>
  )
}

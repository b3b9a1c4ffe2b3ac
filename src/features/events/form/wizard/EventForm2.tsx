import type { ScreenProps } from '@/navigation/routes'
import { keepDigits } from '@/toolkit/rules/validators'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { eventPrivacy } from '../../rules/eventCodes'
import { ticketRules, timeRules } from '../../rules/formRules'
import { TimeZoneField } from '../PlainFields'
import { TicketTab } from '../settings/TicketTab'
import { TimingSelector } from '../TimingSelector'
import { WizardStep } from './WizardStep'

const privacies = [
  { label: 'Private (Only who you share link)', value: eventPrivacy.private },
  { label: 'Public (Anyone on Vicinora can see)', value: eventPrivacy.public },
]

/** What it is called, when, and for whom. */
export default function EventForm2({ navigation }: ScreenProps<'eventform2'>) {
  return (
    <WizardStep
      title="Event Details"
      rules={(event) => [
        [event.name.trim() !== '', 'Please enter event name', 'name'],
        ...timeRules(event),
        [event.event_privacy !== '', 'Please select event privacy', 'event_privacy'],
        [event.maximum_attendees !== '', 'Please enter number of maximum attendees', 'maximum_attendees'],
        ...ticketRules(event),
      ]}
      send={() => ({ next: () => navigation.navigate('eventform3') })}
    >
      {({ values, field, set }) => (
        <>
          <TextField label="Event Name*" maxLength={200} {...field('name')} />
          <TimingSelector
            times={values}
            onChange={set}
            startError={field('start_date').error}
            endError={field('end_date').error}
          />
          <TimeZoneField {...field('timezone')} />
          <SelectField label="Event Privacy *" items={privacies} {...field('event_privacy')} />
          <TextField
            label="Maximum Attendees *"
            keyboardType="number-pad"
            filter={keepDigits}
            maxLength={6}
            {...field('maximum_attendees')}
          />
          <TicketTab field={field('ticket_link')} />
        </>
      )}
    </WizardStep>
  )
}

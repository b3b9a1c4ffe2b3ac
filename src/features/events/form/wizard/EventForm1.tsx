import type { ScreenProps } from '@/navigation/routes'
import { useDraftGuard } from '@/navigation/useDraftGuard'
import { RichTextField } from '@/toolkit/ui/editor/RichTextField'
import { LinkField } from '@/toolkit/ui/fields/LinkField'
import { eventPlace } from '../../rules/eventCodes'
import { placeRules } from '../../rules/formRules'
import { lossOfEvent } from '../askToExit'
import { EventButton } from './EventButton'
import { VenueFields } from './VenueFields'
import { WizardStep } from './WizardStep'

/** Online or in person, where, and what happens there. */
export default function EventForm1({ navigation }: ScreenProps<'eventform1'>) {
  useDraftGuard({ ...lossOfEvent(false), title: 'CONFIRM EXIT' })

  return (
    <WizardStep
      title="Event Type"
      rules={(event) => [
        [event.type !== '', 'Please select where type.', 'type'],
        ...placeRules(event, 'link'),
        [event.description !== '', 'Please describe your event.', 'description'],
      ]}
      send={() => ({ next: () => navigation.navigate('eventform2') })}
    >
      {(form) => {
        const { values, field, set } = form
        /** How to take part differs between the two, and so does the description. The places stay. */
        const choice = (type: string) => ({
          isSelected: values.type === type,
          onPress: () => type !== values.type && set({ type, description: '' }),
        })
        return (
          <>
            <EventButton text="Online" subText="Create an online event with Vicinora." {...choice(eventPlace.online)} />
            <EventButton
              text="In Person"
              subText="Create an In Person event with Vicinora."
              {...choice(eventPlace.inPerson)}
            />
            {values.type === eventPlace.online && <LinkField label="Event Link" maxLength={500} {...field('link')} />}
            {values.type === eventPlace.inPerson && <VenueFields form={form} />}
            {values.type !== '' && (
              <RichTextField
                label="Description"
                help="(Include instruction in your event details on how to participate in event)"
                {...field('description')}
              />
            )}
          </>
        )
      }}
    </WizardStep>
  )
}

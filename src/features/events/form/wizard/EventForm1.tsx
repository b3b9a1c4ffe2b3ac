import type { ScreenProps } from '@/navigation/routes'
import { useDraftGuard } from '@/navigation/useDraftGuard'
import { RichTextField } from '@/toolkit/ui/editor/RichTextField'
import { eventPlace } from '../../rules/eventCodes'
import { placeRules } from '../../rules/formRules'
import { lossOfEvent } from '../askToExit'
import { useEventDraft } from '../eventFormSlice'
import { PlaceFields } from '../PlaceFields'
import { EventButton } from './EventButton'
import { WizardStep } from './WizardStep'

/** Online or in person, and where. */
export default function EventForm1({ navigation }: ScreenProps<'eventform1'>) {
  const { draft } = useEventDraft()
  useDraftGuard(lossOfEvent(false))

  return (
    <WizardStep
      title="Event Type"
      rules={(event) => [[event.type !== '', 'Please select where type.', 'type'], ...placeRules(event)]}
      send={() => ({ next: () => navigation.navigate('eventform2') })}
    >
      {(form) => (
        <>
          <PlaceFields form={form}>
            {(choose) => (
              <>
                <EventButton
                  text="Online"
                  subText="Create an online event with Vicinora."
                  isSelected={draft.type === eventPlace.online}
                  onPress={() => choose(eventPlace.online)}
                />
                <EventButton
                  text="In Person"
                  subText="Create an In Person event with Vicinora."
                  isSelected={draft.type === eventPlace.inPerson}
                  onPress={() => choose(eventPlace.inPerson)}
                />
              </>
            )}
          </PlaceFields>
          <RichTextField label="Description" {...form.field('description')} />
        </>
      )}
    </WizardStep>
  )
}

import { useEffect } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { RichTextField } from '@/toolkit/ui/editor/RichTextField'
import { eventPlace } from '../../rules/eventCodes'
import { placeRules } from '../../rules/formRules'
import { useExitGuard } from '../askToExit'
import { emptyEvent, resetData, useEventDraft } from '../eventFormSlice'
import { PlaceFields } from '../PlaceFields'
import { EventButton } from './EventButton'
import { WizardStep } from './WizardStep'

/** Online or in person, and where. The draft ends with this step. */
export default function EventForm1({ navigation }: ScreenProps<'eventform1'>) {
  const dispatch = useAppDispatch()
  const { draft } = useEventDraft()
  useEffect(() => () => resetData(dispatch), [dispatch])
  useExitGuard(draft !== emptyEvent, draft.eventData !== null)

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

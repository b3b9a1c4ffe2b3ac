import { useAppDispatch } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { TagField } from '@/toolkit/ui/fields/TagField'
import { Card } from '@/toolkit/ui/layout/Card'
import { eventRules } from '../../rules/formRules'
import { askForFee } from '../askForFee'
import { CategoryField } from '../CategoryField'
import { EventMedia } from '../EventMedia'
import { HostTab } from '../settings/HostTab'
import { WizardStep } from './WizardStep'

/** The rest, and on to the preview as from the form. */
export default function EventForm3({ navigation }: ScreenProps<'eventform3'>) {
  const dispatch = useAppDispatch()
  const preview = async () => {
    if (await dispatch(askForFee())) return { next: () => navigation.navigate('eventreview') }
  }
  return (
    <WizardStep title="Event Details" rules={eventRules} send={preview}>
      {({ field }) => (
        <>
          <Card>
            <TagField label="Tags" maxLength={100} {...field('tags')} />
          </Card>
          <CategoryField {...field('category')} />
          <HostTab />
          <EventMedia isNew {...field('images')} />
        </>
      )}
    </WizardStep>
  )
}

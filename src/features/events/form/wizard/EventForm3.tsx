import { useAppDispatch } from '@/core/store/hooks'
import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import type { ScreenProps } from '@/navigation/routes'
import { HelpButton } from '@/toolkit/ui/buttons/HelpButton'
import { MediaField } from '@/toolkit/ui/fields/MediaField'
import { TagField } from '@/toolkit/ui/fields/TagField'
import { Card } from '@/toolkit/ui/layout/Card'
import { Heading } from '@/toolkit/ui/text/Heading'
import { eventRules } from '../../rules/formRules'
import { askForFee } from '../askForFee'
import { CategoryField } from '../CategoryField'
import { HostTab } from '../settings/HostTab'
import { WizardStep } from './WizardStep'

/** The rest, and on to the preview as from the form. */
export default function EventForm3({ navigation }: ScreenProps<'eventform3'>) {
  const dispatch = useAppDispatch()
  const help = useHelpPage(HELP_PAGE_IDS.ABOUT_US)
  const preview = async () => {
    if (await dispatch(askForFee())) return { next: () => navigation.navigate('eventreview') }
  }
  return (
    <WizardStep title="Event Details" rules={eventRules} send={preview}>
      {({ field }) => (
        <>
          <Card>
            <TagField
              label="Tags"
              help="(Add tags to make your event easily searchable)"
              keepsSpaces
              newestFirst
              maxLength={100}
              {...field('tags')}
            />
          </Card>
          <CategoryField {...field('category')} />
          <HostTab>
            <HelpButton onPress={help.open} />
          </HostTab>
          <Card gap={8}>
            <Heading>Event Photos</Heading>
            <MediaField max={5} newFirst variant="smallGrid" {...field('images')} />
          </Card>
        </>
      )}
    </WizardStep>
  )
}

import { ScrollView } from 'react-native'
import { AppButton } from '@/toolkit/components/AppButton'
import { ApplicationVersion } from '@/toolkit/components/ApplicationVersion'
import { BottomBar } from '@/toolkit/components/BottomBar'
import { Column, Row } from '@/toolkit/components/Box'
import { Chip } from '@/toolkit/components/Chip'
import { HeaderBar } from '@/toolkit/components/HeaderBar'
import { HelpButton } from '@/toolkit/components/HelpButton'
import { HELP_PAGE_IDS } from '@/toolkit/helpPages'
import { Buttons, Choices, Fields } from './samples/controls'
import { Group } from './samples/Group'
import { Media, Notices, Sheets } from './samples/overlays'
import { Records, States } from './samples/records'

interface Person {
  name: string
  identity: string
  password: string
}

interface Props {
  people: readonly Person[]
  onSignIn: (person: Person) => void
}

const nothing = () => {}

/** Every shared component with its states, for whoever builds a screen, and a quick way in as one of the demo people. */
export const ComponentsPage = ({ people, onSignIn }: Props) => (
  <Column fill ground="surface">
    <HeaderBar title="Components" right={<HelpButton id={HELP_PAGE_IDS.ABOUT_US} onOpen={nothing} />} />
    <ScrollView keyboardShouldPersistTaps="handled">
      <Column pad={16} gap={24}>
        <Group title="Sign in as …">
          <Row wrap gap={8}>
            {people.map((person) => (
              <Chip key={person.identity} icon="user" label={person.name} onPress={() => onSignIn(person)} />
            ))}
          </Row>
        </Group>
        <Buttons />
        <Fields />
        <Choices />
        <Records />
        <Notices />
        <Sheets />
        <Media />
        <States />
        <ApplicationVersion />
      </Column>
    </ScrollView>
    <BottomBar>
      <AppButton fill kind="secondary" icon="cash" title="Pay information" onPress={nothing} />
    </BottomBar>
  </Column>
)

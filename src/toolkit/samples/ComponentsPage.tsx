import { lazy, useEffect, useState, type ComponentType } from 'react'
import { services } from '@/core/config'
import { userLogin } from '@/core/session/userLogin'
import { slot } from '@/core/slots'
import { useAppDispatch, useUser } from '@/core/store/hooks'
import { AppButton } from '../ui/buttons/AppButton'
import { Chip } from '../ui/choices/Chip'
import { KeyboardPage } from '../ui/keyboard/KeyboardPage'
import { BottomBar } from '../ui/layout/BottomBar'
import { Column, Row } from '../ui/layout/Box'
import { HeaderBar } from '../ui/layout/HeaderBar'
import { ApplicationVersion } from '../ui/text/ApplicationVersion'
import { Categories } from './categories'
import { Buttons, Choices } from './controls'
import { SampleDraft } from './draft'
import { Fields } from './fields'
import { SampleForm } from './form'
import { Group } from './Group'
import { Marks } from './marks'
import { MediaFields } from './media'
import { Notices, Sheets } from './overlays'
import { Questions } from './questions'
import { Lists, Records } from './records'
import { States } from './states'
import { SampleWizard } from './wizard'
import { Writing } from './writing'

declare module '@/core/slots' {
  interface Slots {
    /** Imports the samples of a feature's shared pieces, under the feature's name. */
    samples: Record<string, () => Promise<{ default: ComponentType }>>
  }
}

const ofFeatures = slot('samples').flatMap((samples) => Object.entries(samples))

/** `/components/NAME` shows one of them alone, which is much quicker. */
const sections: Record<string, ComponentType[]> = {
  buttons: [Buttons],
  fields: [Fields],
  forms: [SampleForm, SampleDraft],
  media: [MediaFields],
  writing: [Writing],
  choices: [Choices],
  records: [Records, Lists],
  marks: [Marks],
  overlays: [Notices, Sheets],
  categories: [Categories],
  questions: [Questions],
  wizard: [SampleWizard],
  states: [States],
  ...Object.fromEntries(ofFeatures.map(([name, load]) => [name, [lazy(load)]])),
}

/** A catalogue of all shared components and their states, for development. Also logs in as a demo user. */
export default function ComponentsPage({ route }: { route: { params?: { section?: string } } }) {
  const shown = sections[route.params?.section ?? ''] ?? Object.values(sections).flat()
  return (
    <Column fill ground="surface">
      <HeaderBar title="Components" />
      <KeyboardPage
        gap={32}
        footer={
          <BottomBar>
            <AppButton fill kind="secondary" icon="cash" label="Pay information" />
          </BottomBar>
        }
      >
        <People />
        {shown.map((Samples, index) => (
          <Samples key={index} />
        ))}
        <ApplicationVersion />
      </KeyboardPage>
    </Column>
  )
}

interface Login {
  name: string
  identity: string
  password: string
}

/** Logs in as one of the local back-end's demo users. */
function People() {
  const dispatch = useAppDispatch()
  const user = useUser()
  const [logins, setLogins] = useState<Login[]>([])

  useEffect(() => {
    fetch(services.demoLogins)
      .then((answer) => answer.json())
      .then(setLogins)
      .catch(console.warn)
  }, [])

  const signIn = ({ identity, password }: Login) =>
    void dispatch(userLogin({ identity, password, login_type: '0', social_id: '0' }))
  return (
    <Group title="Sign in as …">
      <Row wrap gap={8}>
        {logins.map((login) => (
          <Chip
            key={login.identity}
            icon="user"
            label={login.name}
            chosen={login.name === user?.first_name}
            onPress={() => signIn(login)}
          />
        ))}
      </Row>
    </Group>
  )
}

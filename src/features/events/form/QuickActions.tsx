import { useNavigation } from '@react-navigation/native'
import { Chip } from '@/toolkit/ui/choices/Chip'
import { Field, type FieldError } from '@/toolkit/ui/fields/Field'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { settingsTabs } from './settings/settingsTabs'

/** What the settings page edits, and the form checks. */
const settings = ['ticket_link', 'maximum_attendees', 'questions', 'cost_per_person'] as const

interface Props {
  errorOf: (name: (typeof settings)[number]) => FieldError | undefined
}

/** The ways to each part of the settings. They also bear the errors of what is entered there. */
export function QuickActions({ errorOf }: Props) {
  const navigation = useNavigation()
  return (
    <Column gap={12} style={{ paddingTop: 12 }}>
      <Heading>Quick actions for hosts</Heading>
      <Field error={settings.map(errorOf).find(Boolean)}>
        <Row gap={8} wrap>
          {settingsTabs.map(({ value, action, icon }) => (
            <Chip
              key={value}
              label={action}
              icon={icon}
              onPress={() => navigation.navigate('eventSettingPage', { quickAction: value })}
            />
          ))}
        </Row>
      </Field>
      <Column gap={2}>
        <Text variant="title">Default Max Capacity: 20</Text>
        <Text variant="note" color="secondary">
          You can adjust this limit anytime in the Settings.
        </Text>
      </Column>
    </Column>
  )
}
